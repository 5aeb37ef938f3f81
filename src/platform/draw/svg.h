// Renders SVG files. Thread-safe.
#pragma once

#include "platform/draw/image.h"

namespace Svg {

// Reads the size from the viewBox at the start of the file.
std::optional<Vec2> ReadSize(const std::filesystem::path& file);
Image Render(const std::filesystem::path& file, PixelSize size);

}  // namespace Svg
