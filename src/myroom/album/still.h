// The large picture of the album's popups.
#pragma once

#include "platform/scene/object.h"

// As large as there is room for it, whole and in its own shape. Of several addresses the last one shows.
void ShowStill(const Object& popup, const std::string& url);
