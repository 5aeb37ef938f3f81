// The large picture in the album's popups.
#pragma once

#include "platform/scene/object.h"

// Shows the whole picture, as large as possible, instead of one that is still loading.
void ShowStill(const Object& popup, const std::string& url);
