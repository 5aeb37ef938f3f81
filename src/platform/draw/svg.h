// Drawings in SVG files. From any thread.
#pragma once

#include "platform/draw/image.h"

namespace Svg {

// The size that the viewBox at the head of the file gives.
std::optional<Vec2> ReadSize(const std::filesystem::path& file);
Image Render(const std::filesystem::path& file, PixelSize size);

}  // namespace Svg
