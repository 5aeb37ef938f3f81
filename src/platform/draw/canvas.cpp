#include "platform/draw/canvas.h"

#include "platform/draw/rows.h"

namespace {

constexpr int kWideBlur = 4;  // pixels: beyond it nobody sees that the picture is made of fewer

// A quad as a map from the middle of a pixel to its place in the quad, 0 to 1 along the two sides.
struct Shape {
    Vec2 origin, across, down;  // corners in pixels
    float determinant = 0;

    explicit Shape(const Quad& quad)
        : origin(quad[0].at),
          across(quad[1].at - quad[0].at),
          down(quad[3].at - quad[0].at),
          determinant(across.x * down.y - across.y * down.x) {}
    Vec2 Place(Vec2 point) const {
        const Vec2 from = point - origin;
        return Vec2(from.x * down.y - from.y * down.x, across.x * from.y - across.y * from.x) / determinant;
    }
};

struct Range {
    float first, last;
    // Keeps the steps at which value + step * change lies between 0 and 1.
    void Limit(float value, float change) {
        if (std::abs(change) < 1e-9f) {
            if (value < 0 || value >= 1) last = first;
            return;
        }
        const float a = -value / change, b = (1 - value) / change;
        first = std::max(first, std::min(a, b));
        last = std::min(last, std::max(a, b));
    }
};

Rows::Tint MixTint(Image::Pixel left, Image::Pixel right, float share) {
    Rows::Tint mixed{};
    for (int i = 0; i < 4; ++i) {
        const auto a = static_cast<float>(left >> i * 8 & 0xff),
                   b = static_cast<float>(right >> i * 8 & 0xff);
        mixed[i] = a + (b - a) * share;
    }
    return mixed;
}

void DrawQuad(Image& image, const Quad& quad, const Image* bitmap, const PixelRect& clip) {
    const Shape shape(quad);
    if (std::abs(shape.determinant) < 1e-6f) return;
    float top = quad[0].at.y, bottom = top, left = quad[0].at.x, right = left;
    for (const Corner& corner : quad) {
        top = std::min(top, corner.at.y);
        bottom = std::max(bottom, corner.at.y);
        left = std::min(left, corner.at.x);
        right = std::max(right, corner.at.x);
    }
    const auto pixel = [](float edge) { return static_cast<int>(std::ceil(edge - 0.5f)); };  // its middle
    const int firstX = std::max(clip.left, pixel(left)), lastX = std::min(clip.right, pixel(right));
    const int firstY = std::max(clip.top, pixel(top)), lastY = std::min(clip.bottom, pixel(bottom));
    if (firstX >= lastX) return;

    const Vec2 step = shape.Place(shape.origin + Vec2(1, 0));
    const bool isPlain =
        quad[0].color == quad[1].color && quad[1].color == quad[2].color && quad[2].color == quad[3].color;
    const Vec2 size = bitmap ? Vec2(bitmap->width, bitmap->height) : Vec2(0);
    const Vec2 texel = quad[0].texel * size;
    const Vec2 texelAcross = (quad[1].texel - quad[0].texel) * size;
    const Vec2 texelDown = (quad[3].texel - quad[0].texel) * size;
    for (int y = firstY; y < lastY; ++y) {
        const Vec2 start = shape.Place({static_cast<float>(firstX) + 0.5f, static_cast<float>(y) + 0.5f});
        Range range{0, static_cast<float>(lastX - firstX)};
        range.Limit(start.x, step.x);
        range.Limit(start.y, step.y);
        const int first = static_cast<int>(std::ceil(range.first - 1e-4f));
        const int count = static_cast<int>(std::ceil(range.last - 1e-4f)) - first;
        if (count <= 0) continue;

        const Vec2 place = start + step * static_cast<float>(first);
        Rows::Row row{image.Row(y) + firstX + first, count};
        row.bitmap = bitmap;
        row.texel = texel + texelAcross * place.x + texelDown * place.y;
        row.texelStep = texelAcross * step.x + texelDown * step.y;
        if (isPlain) {
            row.color = quad[0].color;
        } else {
            const auto tintAt = [&](Vec2 at) {
                const Rows::Tint upper = MixTint(quad[0].color, quad[1].color, at.x);
                const Rows::Tint lower = MixTint(quad[3].color, quad[2].color, at.x);
                return upper + (lower - upper) * at.y;
            };
            row.tint = tintAt(place);
            row.tintStep =
                (tintAt(place + step * static_cast<float>(count)) - *row.tint) / static_cast<float>(count);
        }
        Rows::Draw(row);
    }
}

void DrawStretched(const Image& from, Image& to) {
    DrawQuad(to, MakeQuad(Vec2(to.width, to.height)), &from, {0, 0, to.width, to.height});
}

}  // namespace

void DrawInto(Image& image, const DrawList& list) {
    const PixelRect whole{0, 0, image.width, image.height};
    std::size_t next = 0;
    for (const Batch& batch : list.batches) {
        PixelRect clip = whole;
        if (batch.clip) {
            clip = {std::max(0, batch.clip->left), std::max(0, batch.clip->top),
                    std::min(image.width, batch.clip->right), std::min(image.height, batch.clip->bottom)};
        }
        const Image* bitmap = batch.bitmap ? &batch.bitmap->Pixels() : nullptr;
        for (; next < batch.end; ++next) DrawQuad(image, list.quads[next], bitmap, clip);
    }
}

void Blur(Image& image, float pixels) {
    if (pixels >= kWideBlur && std::min(image.width, image.height) >= kWideBlur) {
        Image half((image.width + 1) / 2, (image.height + 1) / 2);
        DrawStretched(image, half);
        Blur(half, pixels / 2);
        std::ranges::fill(image.pixels, 0);
        DrawStretched(half, image);
        return;
    }
    // Three means of boxes come close to a true blur. Their variances, r (r + 1) / 3 for a radius r, add up.
    float variance = pixels * pixels;
    for (int left = 3; left > 0; --left) {
        const float wanted = std::max(0.0f, variance) * 12 / static_cast<float>(left);
        const int radius = static_cast<int>(std::lround((std::sqrt(wanted + 1) - 1) / 2));
        if (radius == 0) continue;
        variance -= static_cast<float>(radius * (radius + 1)) / 3;
        Rows::BlurAcross(image, radius);
        Rows::BlurDown(image, radius);
    }
}

const Image& Canvas::Draw(const Frame& frame) {
    std::size_t blurred = 0;
    for (std::size_t i = 0; i < frame.layers.size(); ++i) {
        if (frame.layers[i].blur > 0) blurred = i + 1;
    }
    const std::span<const FrameLayer> behind(frame.layers.data(), blurred);
    const bool isKnown = blurred > 0 && std::ranges::equal(behind, blurred_.layers) &&
                         blurred_.image.width == frame.size.width &&
                         blurred_.image.height == frame.size.height;
    if (isKnown) {
        image_ = blurred_.image;
    } else {
        image_.width = frame.size.width;
        image_.height = frame.size.height;
        image_.pixels.assign(static_cast<std::size_t>(image_.width) * image_.height, 0xff000000);
        for (const FrameLayer& layer : behind) {
            DrawInto(image_, layer.list);
            if (layer.blur > 0) Blur(image_, layer.blur);
        }
        blurred_ = {};
        if (blurred > 0) blurred_ = {{behind.begin(), behind.end()}, image_};
    }
    for (std::size_t i = blurred; i < frame.layers.size(); ++i) DrawInto(image_, frame.layers[i].list);
    return image_;
}
