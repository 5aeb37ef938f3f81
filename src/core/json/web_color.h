// Colours as web pages write them.
#pragma once

#include "platform/scene/geometry.h"

// "#f80", "#f80c", "#ff8800", "#ff8800cc" (the "#" may be left out) or one of the sixteen basic names.
std::optional<Color> ParseWebColor(std::string_view text);
