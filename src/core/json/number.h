// Single numbers, where a record would be too much.
#pragma once

#include "core/json/field.h"

namespace Json {

// That comes as text. Any other text is 0.
inline int Number(const std::string& text) { return To<int>(Value(text)); }

inline int NumberIn(const Object& members, std::string_view key, int otherwise = 0) {
    const Value* value = members.if_contains(key);
    return value ? To<int>(*value, otherwise) : otherwise;
}

}  // namespace Json
