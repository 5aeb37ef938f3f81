// A PNG or JPEG file, whose pixels are read when it is first shown.
#pragma once

#include "platform/draw/picture.h"

PictureRef OpenPhoto(const std::filesystem::path& file);  // null when it can't be read
