// The large picture in the album's popups.
#pragma once

#include "platform/scene/object.h"

// Shows the whole picture, as large as possible. If another picture is still loading, it doesn't appear any
// more.
void ShowStill(const Object& popup, const std::string& url);
