// Ids that the server sends as text.
#pragma once

#include "core/json/field.h"

inline int Number(const std::string& text) {
    return Json::To<int>(Json::Value(text));
}  // 0 for any other text
