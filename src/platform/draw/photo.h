// Pictures from PNG and JPEG files. Their pixels may be freed while they aren't shown.
#pragma once

#include "platform/draw/picture.h"

// Null if the picture can't be read.
PictureRef OpenPhoto(const std::filesystem::path& file);  // reads the pixels when it is first shown
PictureRef DecodePhoto(std::string_view bytes);           // reads them immediately; thread-safe

// For very large photos (IsLargePhoto): only the size that is shown stays in memory. `read` returns the
// original. It is called on another thread, when a new size is shown.
bool IsLargePhoto(PixelSize size);
PictureRef MakeLargePhoto(PixelSize size, std::function<std::optional<Image>()> read);
