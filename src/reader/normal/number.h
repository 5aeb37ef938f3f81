// Ids that the server sends as text. Any other text is 0.
#pragma once

#include "core/json/field.h"

inline int Number(const std::string& text) { return Json::To<int>(Json::Value(text)); }
