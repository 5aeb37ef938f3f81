// Pictures from PNG and JPEG files. Their pixels may be freed while they aren't shown.
#pragma once

#include "platform/draw/picture.h"

// Null if the picture can't be read.
PictureRef OpenPhoto(const std::filesystem::path& file);  // reads the pixels when it is first shown
PictureRef DecodePhoto(std::string_view bytes);           // reads them immediately; thread-safe

// Whether to open a photo of this size with MakeLargePhoto.
bool IsLargePhoto(PixelSize size);
// Keeps only the pixels of the size that is shown. `read` loads the whole photo again for each new size, on
// another thread.
PictureRef MakeLargePhoto(PixelSize size, std::function<std::optional<Image>()> read);
