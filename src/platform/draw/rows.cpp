/*
 * Draws one row of pixels over an image, and blurs whole images in place. Rows::Draw picks a
 * source (plain white, the bitmap's own pixels or a mix of neighbours), DrawTinted picks a tint,
 * and DrawRow is compiled for each pair, so these choices are made once a row. Colours are
 * premultiplied by alpha, which Over relies on. Both blurs share BlurLine, which sees a row or
 * column as pixels a fixed step apart.
 */
#include "platform/draw/rows.h"

namespace {

using Pixel = Image::Pixel;
// The four channels of a pixel with 16 bits each, so that one multiplication does for all.
using Wide = std::uint64_t;

constexpr Wide kLow = 0x00ff00ff00ff00ff;
constexpr Wide kHalf = 0x0080008000800080;

// 0x11223344 becomes 0x0011003300220044, and Narrow folds it back. The empty byte above each
// channel takes the carries.
inline Wide Widen(Pixel pixel) { return (pixel | static_cast<Wide>(pixel) << 24) & kLow; }
inline Pixel Narrow(Wide wide) { return static_cast<Pixel>(wide | wide >> 24); }
// Times share / 255, rounded.
inline Wide Scale(Wide wide, std::uint32_t share) {
    // A channel reaches at most 255 * 255 + 128 = 65153, so nothing spills into the next one.
    // Adding the product's own 256th then makes the shift divide by 255: 128 * 128 gives 16512,
    // 16576 and finally 64.
    const Wide product = wide * share + kHalf;
    return (product + (product >> 8 & kLow)) >> 8 & kLow;
}

inline Pixel Over(Pixel above, Pixel below) {
    const std::uint32_t alpha = above >> 24;
    if (alpha == 255) return above;
    if (above == 0) return below;
    // The sum can't carry into the next channel as long as no colour exceeds its alpha: at alpha
    // 128, white below adds 127.
    return above + Narrow(Scale(Widen(below), 255 - alpha));
}

inline Pixel Multiply(Pixel a, Pixel b) {
    const auto part = [&](int shift) {
        const std::uint32_t product = (a >> shift & 0xff) * (b >> shift & 0xff) + 128;
        return (product + (product >> 8)) >> 8 << shift;
    };
    return part(24) | part(16) | part(8) | part(0);
}

struct NoTint {
    Pixel operator()(Pixel pixel, int) const { return pixel; }
};
struct Faded {  // white: only the alpha differs
    std::uint32_t alpha;
    Pixel operator()(Pixel pixel, int) const { return Narrow(Scale(Widen(pixel), alpha)); }
};
struct Tinted {
    Pixel color;
    Pixel operator()(Pixel pixel, int) const { return Multiply(pixel, color); }
};
struct Graded {
    Rows::Tint first, step;
    Pixel At(int i) const {
        // Takes the colour at the pixel's middle; the last 0.5 rounds it for the casts. Nothing is
        // clamped, so the gradient must stay within 0 to 255.
        const Rows::Tint tint = first + step * (static_cast<float>(i) + 0.5f) + 0.5f;
        return static_cast<Pixel>(tint.a) << 24 | static_cast<Pixel>(tint.b) << 16 |
               static_cast<Pixel>(tint.g) << 8 | static_cast<Pixel>(tint.r);
    }
    Pixel operator()(Pixel pixel, int i) const { return Multiply(pixel, At(i)); }
};

struct Plain {  // one colour everywhere
    Pixel operator()(int) const { return 0xffffffff; }
};
struct Straight {  // pixel for pixel
    const Pixel* from;
    Pixel operator()(int i) const { return from[i]; }
};
// A mix of the four nearest pixels.
struct Smooth {
    const Image& bitmap;
    std::int64_t x, y, stepX, stepY;  // in 65536ths of a pixel

    // Taking off half a pixel puts whole numbers at pixel centres: texel 3.5 reads pixel 3
    // unmixed.
    Smooth(const Rows::Row& row)
        : bitmap(*row.bitmap),
          x(Fixed(row.texel.x - 0.5f)),
          y(Fixed(row.texel.y - 0.5f)),
          stepX(Fixed(row.texelStep.x)),
          stepY(Fixed(row.texelStep.y)) {}
    static std::int64_t Fixed(float value) { return std::llround(static_cast<double>(value) * 65536); }

    Pixel operator()(int i) const {
        const std::int64_t atX = x + stepX * i, atY = y + stepY * i;
        // The shift rounds down below zero too: -0.25 gives -1 and a share of 192, and clamping
        // then repeats the edge pixel.
        const int left = static_cast<int>(atX >> 16), top = static_cast<int>(atY >> 16);
        const auto shareX = static_cast<std::uint32_t>(atX >> 8 & 0xff);
        const auto shareY = static_cast<std::uint32_t>(atY >> 8 & 0xff);
        const int x0 = std::clamp(left, 0, bitmap.width - 1), x1 = std::clamp(left + 1, 0, bitmap.width - 1);
        const Pixel* upper = bitmap.Row(std::clamp(top, 0, bitmap.height - 1));
        const Pixel* lower = bitmap.Row(std::clamp(top + 1, 0, bitmap.height - 1));
        const auto mix = [](Wide a, Wide b, std::uint32_t share) {
            // The shares add up to 256, so a channel stays within 65280 and equal pixels keep
            // their value.
            return (a * (256 - share) + b * share) >> 8 & kLow;
        };
        return Narrow(mix(mix(Widen(upper[x0]), Widen(upper[x1]), shareX),
                          mix(Widen(lower[x0]), Widen(lower[x1]), shareX), shareY));
    }
};

template <class Source, class Tint>
void DrawRow(const Rows::Row& row, const Source& source, const Tint& tint) {
    for (int i = 0; i < row.count; ++i) row.pixels[i] = Over(tint(source(i), i), row.pixels[i]);
}

template <class Source>
void DrawTinted(const Rows::Row& row, const Source& source) {
    const std::uint32_t alpha = row.color >> 24;
    if (row.tint) {
        DrawRow(row, source, Graded{*row.tint, row.tintStep});
    } else if (row.color == 0xffffffff) {
        DrawRow(row, source, NoTint{});
    } else if (row.color == alpha * 0x01010101) {
        // Premultiplied white has four equal bytes, such as 0x80808080, so one Scale replaces four
        // products.
        DrawRow(row, source, Faded{alpha});
    } else {
        DrawRow(row, source, Tinted{row.color});
    }
}

// The row must drift less than 0.01 pixel over its whole length and lie inside the bitmap, because
// Straight reads without clamping.
bool IsStraight(const Rows::Row& row) {
    const Vec2 corner = row.texel - 0.5f;
    const float x = std::round(corner.x), y = std::round(corner.y);
    return std::abs(row.texelStep.x - 1) * static_cast<float>(row.count) < 0.01f && row.texelStep.y == 0 &&
           std::abs(corner.x - x) < 0.01f && std::abs(corner.y - y) < 0.01f && x >= 0 && y >= 0 &&
           x + static_cast<float>(row.count) <= static_cast<float>(row.bitmap->width) &&
           y < static_cast<float>(row.bitmap->height);
}

// Runs the mean along `count` pixels that lie `step` apart.
void BlurLine(Pixel* pixels, int count, std::ptrdiff_t step, int radius, std::vector<Pixel>& line) {
    // The copy keeps the original values, which the sliding window still needs after their pixels
    // are overwritten.
    line.resize(count);
    for (int i = 0; i < count; ++i) line[i] = pixels[i * step];
    const auto at = [&](int i) { return line[std::clamp(i, 0, count - 1)]; };
    const std::uint32_t size = 2 * radius + 1;
    // Replaces a division per pixel. It is rounded down, so a mean can't exceed 255: radius 1
    // gives 21845, and a white sum of 765 gives 255.
    const std::uint32_t factor = 65536 / size;
    std::array<std::uint32_t, 4> sums{};
    for (int i = -radius; i <= radius; ++i) {
        for (int c = 0; c < 4; ++c) sums[c] += at(i) >> c * 8 & 0xff;
    }
    for (int i = 0; i < count; ++i) {
        Pixel mean = 0;
        for (int c = 0; c < 4; ++c) mean |= (sums[c] * factor + 32768) >> 16 << c * 8;
        pixels[i * step] = mean;
        const Pixel next = at(i + radius + 1), gone = at(i - radius);
        // The difference may wrap below zero, but the unsigned sum still comes out right.
        for (int c = 0; c < 4; ++c) sums[c] += (next >> c * 8 & 0xff) - (gone >> c * 8 & 0xff);
    }
}

}  // namespace

namespace Rows {

void Draw(const Row& row) {
    if (!row.bitmap) {
        DrawTinted(row, Plain{});
    } else if (IsStraight(row)) {
        // The texel is within 0.01 of a pixel's centre, so the casts find that pixel.
        DrawTinted(row,
                   Straight{row.bitmap->Row(static_cast<int>(row.texel.y)) + static_cast<int>(row.texel.x)});
    } else {
        DrawTinted(row, Smooth(row));
    }
}

void BlurAcross(Image& image, int radius) {
    std::vector<Pixel> line;
    for (int y = 0; y < image.height; ++y) BlurLine(image.Row(y), image.width, 1, radius, line);
}

void BlurDown(Image& image, int radius) {
    std::vector<Pixel> line;
    for (int x = 0; x < image.width; ++x) {
        BlurLine(image.pixels.data() + x, image.height, image.width, radius, line);
    }
}

}  // namespace Rows
