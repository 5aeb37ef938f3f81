// Reads as much as possible: a broken entry doesn't affect the others.
#pragma once

#include "core/json/field.h"
#include "platform/log.h"

namespace Json {

// With Rule::ObjectAsList, an object counts as a list.
inline bool IsList(const Value& value, Rule rule) {
    const bool hasMembers = static_cast<int>(rule) & static_cast<int>(Rule::ObjectAsList);
    return hasMembers ? MembersOf(value) != nullptr : value.is_array();
}

// Replaces `to` by the elements of `list` that fit. False if `list` isn't a list.
template <class T>
bool ReadList(const Value& list, std::vector<T>& to, Rule rule = Rule::Usual, std::string_view name = "") {
    Reader reader(list, "list");
    FieldBase(reader, name, &list, rule).Into(to);
    return reader.Ok();
}

// Reads the lists of a reply even if other parts of the reply are invalid.
class LenientReader : public Reader {
public:
    LenientReader(const Value& from, std::string_view name)
        : Reader(from, name), members_(from.if_object()) {}

    // Replaces `to` by the list under the key. False if there is none.
    template <class T>
    bool Read(std::string_view key, std::vector<T>& to) const {
        const Value* list = FindList(key);
        return list && ReadList(*list, to, Rule::Usual, key);
    }
    // Returns the list without reading its elements. Null if there is none.
    const Value* FindList(std::string_view key, Rule rule = Rule::Usual) const {
        const Value* value = members_ ? members_->if_contains(key) : nullptr;
        return value && IsList(*value, rule) ? value : nullptr;
    }

private:
    const Object* members_;
};

// Returns the valid records in the list under the key. Empty if there is no such list.
template <IsRecord T>
std::vector<T> ValidRecords(const Value& from, std::string_view key) {
    return Reader(from, key).Nullable(key, Rule::IfFits);
}

// Reads a record and treats members that don't fit as null. Nothing if it is still invalid.
template <IsRecord T>
std::optional<T> RepairedRecord(const Value& from) {
    if (auto whole = To<std::optional<T>>(from); whole || !from.is_object()) return whole;
    Value mended = from;
    Object& members = mended.get_object();
    for (auto& member : members) member.value() = nullptr;
    for (const auto& [key, value] : from.get_object()) {
        members[key] = value;
        if (To<std::optional<T>>(mended)) continue;
        Log::Error("left out: {}: \"{}\"", TypeName<T>(), std::string_view(key));
        members[key] = nullptr;
    }
    return To<std::optional<T>>(mended);
}

}  // namespace Json
