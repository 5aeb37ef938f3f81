// PNG and JPEG files. While nobody sees such a picture, it may do without its pixels.
#pragma once

#include "platform/draw/picture.h"

// Null when they can't be read.
PictureRef OpenPhoto(const std::filesystem::path& file);  // its pixels are read when it is first shown
PictureRef DecodePhoto(std::string_view bytes);           // at once, and from any thread

// Larger than any screen: all of its pixels are never kept, only those of the size in which it is shown. They
// come from `read` when it is first shown, on another thread.
bool IsLargePhoto(PixelSize size);
PictureRef MakeLargePhoto(PixelSize size, std::function<std::optional<Image>()> read);
