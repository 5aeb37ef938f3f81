// The large picture in the album's popups.
#pragma once

#include "platform/scene/object.h"

// Shows the whole picture, as large as possible. If the previous picture is still loading, it won't appear.
void ShowStill(const Object& popup, const std::string& url);
