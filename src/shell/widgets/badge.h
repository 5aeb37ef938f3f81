// A few words on a plate of their own, which is as wide as they are.
#pragma once

#include "platform/scene/object.h"

// Up to `most` units. It is there only when it has something to say.
void ShowBadge(const Object& parent, std::string_view path, const std::string& text, float most);
