// The inner loops for drawing in memory. They are always compiled with optimization.
#pragma once

#include "platform/draw/image.h"

namespace Scanlines {

using ColorChannels = glm::vec4;  // blue, green, red, alpha: 0 to 255, premultiplied by alpha

// One row of an image, and the bitmap or colour to draw over it.
struct Row {
    Image::Pixel* pixels;
    int count;
    const Image* bitmap = nullptr;  // null: only the colour
    Vec2 texel{0}, texelStep{0};    // position of the first pixel in the bitmap, and step to the next one
    Image::Pixel color = 0xffffffff;
    // The first pixel's colour, if it changes along the row. Replaces `color`.
    std::optional<ColorChannels> gradientStart{};
    ColorChannels gradientStep{0};
    int begin = 0, end = count;  // the part to draw
};

void Draw(const Row& row);

// Each pixel becomes the mean of itself and its `radius` neighbours on both sides.
void BlurHorizontally(Image& image, int radius);
void BlurVertically(Image& image, int radius);

}  // namespace Scanlines
