// The records of a list that can be read. The others are passed over: one broken entry costs the reader
// nothing else.
#pragma once

#include "core/json/field.h"

namespace Json {

// Empty where there is no list under the key.
template <IsRecord T>
std::vector<T> GoodRecords(const Value& from, std::string_view key) {
    std::vector<T> records;
    const Object* members = from.if_object();
    const Value* value = members ? members->if_contains(key) : nullptr;
    if (!value || !value->is_array()) return records;
    for (const Value& element : value->get_array())
        if (auto record = To<std::optional<T>>(element)) records.push_back(std::move(*record));
    return records;
}

}  // namespace Json
