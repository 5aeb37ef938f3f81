// Numbers that come as text. Any other text is 0.
#pragma once

#include "core/json/field.h"

namespace Json {

inline int Number(const std::string& text) { return To<int>(Value(text)); }

}  // namespace Json
