// Pictures from PNG and JPEG files. Their pixels may be freed while they aren't shown.
#pragma once

#include "platform/draw/picture.h"

// Null if the picture can't be read.
PictureRef OpenPhoto(const std::filesystem::path& file);  // reads the pixels when it is first shown
PictureRef DecodePhoto(std::string_view bytes);           // reads them immediately; thread-safe

// Whether a photo of this size takes too much memory to be kept whole.
bool IsLargePhoto(PixelSize size);
// A picture that keeps only the pixels of the shown size. `read` loads the whole photo again for each new
// size, on another thread.
PictureRef OpenLargePhoto(PixelSize size, std::function<std::optional<Image>()> read);
