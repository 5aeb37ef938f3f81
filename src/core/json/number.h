// Reads single numbers, without a record.
#pragma once

#include "core/json/field.h"

namespace Json {

// Converts text to a number, or to 0 if it isn't one.
inline int Number(const std::string& text) { return To<int>(Value(text)); }

// Returns the member's number, or `otherwise` if it is missing or isn't a number.
inline int NumberIn(const Object& members, std::string_view key, int otherwise = 0) {
    const Value* value = members.if_contains(key);
    return value ? To<int>(*value, otherwise) : otherwise;
}

}  // namespace Json
