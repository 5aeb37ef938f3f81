// Reads what can be read: one broken entry costs the reader nothing else.
#pragma once

#include "core/json/field.h"
#include "platform/log.h"

namespace Json {

inline bool IsList(const Value& value, Rule rule) {
    const bool hasMembers = static_cast<int>(rule) & static_cast<int>(Rule::Members);
    return hasMembers ? MembersOf(value) != nullptr : value.is_array();
}

// Replaces `to` by a list. False where it isn't one.
template <class T>
bool TakeList(const Value& list, std::vector<T>& to, Rule rule = Rule::Usual, std::string_view name = "") {
    Reader reader(list, "list");
    FieldBase(reader, name, &list, rule).Into(to);
    return reader.Ok();
}

// A part of a reply whose lists are read whatever else of it doesn't fit.
class LenientReader : public Reader {
public:
    LenientReader(const Value& from, std::string_view name)
        : Reader(from, name), members_(from.if_object()) {}

    // Replaces `to` by the list under the key. False where there is none.
    template <class T>
    bool Take(std::string_view key, std::vector<T>& to) const {
        const Value* list = List(key);
        return list && TakeList(*list, to, Rule::Usual, key);
    }
    // For those who read its elements themselves. Null when there is none.
    const Value* List(std::string_view key, Rule rule = Rule::Usual) const {
        const Value* value = members_ ? members_->if_contains(key) : nullptr;
        return value && IsList(*value, rule) ? value : nullptr;
    }

private:
    const Object* members_;
};

// Empty where there is no list under the key.
template <IsRecord T>
std::vector<T> GoodRecords(const Value& from, std::string_view key) {
    return Reader(from, key).Nullable(key, Rule::IfFits);
}

// A record whose members count as null where they don't fit. None where that isn't enough.
template <IsRecord T>
std::optional<T> MendedRecord(const Value& from) {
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
