/*
 * Makes the picture of a blurred white rounded rectangle. MakeShadow limits the size, looks the
 * shape up in a map and, if it is new, stores a picture whose callback runs Draw for a given pixel
 * size.
 */
#include "platform/draw/canvas.h"
#include "platform/draw/picture.h"
#include "platform/draw/picture_pixels.h"

namespace {

Image Draw(PixelSize size, float radius, float blur) {
    const int border = static_cast<int>(std::lround(blur));
    Image shape(std::max(1, size.width - 2 * border), std::max(1, size.height - 2 * border), 0xffffffff);
    shape.RoundCorners(std::min(radius, static_cast<float>(std::min(shape.width, shape.height)) / 2));
    Image image(size.width, size.height);
    for (int y = 0; y < shape.height && y + border < size.height; ++y) {
        std::copy_n(shape.Row(y), shape.width, image.Row(y + border) + border);
    }
    Blur(image, blur / 2);
    return image;
}

}  // namespace

PictureRef Picture::MakeShadow(Vec2 size, float radius, float blur) {
    // Larger shadows differ only in their middle, which can be stretched.
    size = glm::ceil(glm::min(size, Vec2(2 * radius + 4 * blur)));
    static auto& known = *new std::map<std::array<float, 4>, PictureRef>;
    // Inserts null for a new key, and the reference lets the assignment below fill the entry. With
    // radius 8 and blur 10, sizes from 56 by 56 up share one.
    PictureRef& shape = known[{size.x, size.y, radius, blur}];
    if (shape) return shape;
    const Vec2 whole = size + 2 * blur;
    const auto draw = [=](PixelSize pixels) {
        const float scale = static_cast<float>(pixels.width) / whole.x;
        return Draw(pixels, radius * scale, blur * scale);
    };
    shape = std::make_shared<Picture>(whole, std::make_unique<PicturePixels>(draw, std::nullopt));
    // Leaves 2 units between opposite borders: a whole width of 76 gives 37 on each side.
    const Vec2 border = whole / 2.0f - 1.0f;
    shape->borders_ = {border.x, border.x, border.y, border.y};
    return shape;
}
