// The large picture in the album's popups.
#pragma once

#include "platform/scene/object.h"

// Shows the whole picture, as large as possible. If it is called again, the last url counts.
void ShowStill(const Object& popup, const std::string& url);
