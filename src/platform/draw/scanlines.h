// The inner loops of drawing into memory. This file is always compiled for speed.
#pragma once

#include "platform/draw/image.h"

namespace Scanlines {

using Tint = glm::vec4;  // blue, green, red, alpha: 0 to 255, the colours multiplied by the alpha

struct Row {
    Image::Pixel* pixels;  // drawn over
    int count;
    const Image* bitmap = nullptr;  // none: the colour alone
    Vec2 texel{0},
        texelStep{0};  // the place in the bitmap of the first pixel's middle, and from one to the next
    Image::Pixel color = 0xffffffff;
    std::optional<Tint> tint{};  // instead of the colour, where that changes along the row
    Tint tintStep{0};
    int begin = 0, end = count;  // the part to draw: the other pixels stay as they are
};

void Draw(const Row& row);

// The mean of each pixel and of `radius` neighbours on either side.
void BlurAcross(Image& image, int radius);
void BlurDown(Image& image, int radius);

}  // namespace Scanlines
