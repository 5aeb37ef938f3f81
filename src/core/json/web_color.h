// Reads colours in the format of web pages.
#pragma once

#include "platform/scene/geometry.h"

// Reads "#f80", "#f80c", "#ff8800", "#ff8800cc" (with or without "#") or one of the sixteen basic names.
std::optional<Color> ParseWebColor(std::string_view text);
