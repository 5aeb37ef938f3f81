// A short text on a background that is as wide as the text.
#pragma once

#include "platform/scene/object.h"

// `maxWidth` is in units. An empty text hides the badge.
void ShowBadge(const Object& parent, std::string_view path, const std::string& text, float maxWidth);
