// Reads what can be read: one broken entry costs the reader nothing else.
#pragma once

#include "core/json/field.h"
#include "platform/log.h"

namespace Json {

inline bool IsList(const Value& value, Rule rule) {
    const bool hasMembers = static_cast<int>(rule) & static_cast<int>(Rule::Members);
    return hasMembers ? MembersOf(value) != nullptr : value.is_array();
}

// A part of a reply whose lists can be read without their broken entries.
class Part : public Reader {
public:
    Part(const Value& from, std::string_view name) : Reader(from, name), members_(from.if_object()) {}

    // For TakeList. Null when there is none.
    const Value* List(std::string_view key, Rule rule = Rule::Usual) const {
        const Value* value = members_ ? members_->if_contains(key) : nullptr;
        return value && IsList(*value, rule) ? value : nullptr;
    }

private:
    const Object* members_;
};

// Puts the elements of a list that fit into `to`; the others are logged. False where it isn't a list.
template <class T>
bool TakeList(const Value& list, std::vector<T>& to, Rule rule = Rule::Usual, std::string_view name = "") {
    const auto read = [rule, name](const Value& from, std::vector<T>& into) {
        Reader reader(from, "list");
        FieldBase(reader, name, &from, rule).Into(into);
        return reader.Error();
    };
    const std::string error = read(list, to);
    if (error.empty()) return true;
    Log::Error("left out: {}", error);
    to.clear();
    const auto add = [&](const Value& single) {
        std::vector<T> element;
        if (read(single, element).empty()) std::ranges::move(element, std::back_inserter(to));
    };
    if (const Array* elements = list.if_array())
        for (const Value& element : *elements) add(Array(1, element));
    else if (const Object* members = list.if_object())
        for (const auto& [key, element] : *members) add(Object{{key, element}});
    return IsList(list, rule);
}

// Empty where there is no list under the key.
template <IsRecord T>
std::vector<T> GoodRecords(const Value& from, std::string_view key) {
    std::vector<T> records;
    const Part part(from, "");
    if (const Value* list = part.List(key)) TakeList(*list, records, Rule::Usual, key);
    return records;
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
