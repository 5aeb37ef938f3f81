#include "platform/draw/scanlines.h"

namespace {

using Pixel = Image::Pixel;

constexpr int kChunk = 256;  // pixels that are read, coloured and drawn at a time
using Chunk = std::array<Pixel, kChunk>;

constexpr Pixel kWhitePixel = 0xffffffff;  // multiplying a bitmap by it changes nothing

// Four pixels at a time, as 32-bit numbers or as pairs of 16-bit numbers. The compiler turns these types into
// vector instructions.
constexpr int kLanes = 4;
using Wide = std::uint32_t __attribute__((vector_size(16)));
using Parts = std::uint16_t __attribute__((vector_size(16)));

constexpr std::uint32_t kLowParts = 0x00ff00ff;

Wide Load(const Pixel* from) {
    Wide wide;
    std::memcpy(&wide, from, sizeof(wide));
    return wide;
}
void Store(Pixel* to, Wide wide) { std::memcpy(to, &wide, sizeof(wide)); }

// Multiplies each channel by a share of 255, and rounds. `low` is for blue and red, `high` for green and
// alpha.
Wide Scale(Wide pixels, Parts low, Parts high) {
    Parts blueRed = reinterpret_cast<Parts>(pixels & kLowParts) * low + 128;
    Parts greenAlpha = reinterpret_cast<Parts>(pixels >> 8 & kLowParts) * high + 128;
    blueRed = (blueRed + (blueRed >> 8)) >> 8;
    greenAlpha = (greenAlpha + (greenAlpha >> 8)) & 0xff00;
    return reinterpret_cast<Wide>(blueRed) | reinterpret_cast<Wide>(greenAlpha);
}

Wide Multiply(Wide a, Wide b) {
    return Scale(a, reinterpret_cast<Parts>(b & kLowParts), reinterpret_cast<Parts>(b >> 8 & kLowParts));
}

Wide Over(Wide above, Wide below) {
    const Wide rest = 255 - (above >> 24);
    const auto parts = reinterpret_cast<Parts>(rest | rest << 16);
    return above + Scale(below, parts, parts);
}

Wide Repeat(Pixel pixel) { return Wide{} + pixel; }

// Mixes pixels by shares of 256. `shares` has each share twice, for the two 16-bit halves of its pixel.
Wide Mix(Wide a, Wide b, Wide shares) {
    const auto toB = reinterpret_cast<Parts>(shares), toA = 256 - toB;
    const auto mix = [&](Wide x, Wide y) {
        return reinterpret_cast<Parts>(x & kLowParts) * toA + reinterpret_cast<Parts>(y & kLowParts) * toB +
               128;
    };
    return reinterpret_cast<Wide>(mix(a, b) >> 8) |
           (reinterpret_cast<Wide>(mix(a >> 8, b >> 8)) & ~kLowParts);
}

// Calls `change` for groups of four pixels. The last group is padded.
template <class Change>
void ForEach(Pixel* pixels, const Pixel* from, int count, Change change) {
    int i = 0;
    for (; i + kLanes <= count; i += kLanes) Store(pixels + i, change(Load(pixels + i), Load(from + i)));
    if (i == count) return;
    std::array<Pixel, kLanes> rest{}, restFrom{};
    std::copy(pixels + i, pixels + count, rest.begin());
    std::copy(from + i, from + count, restFrom.begin());
    Store(rest.data(), change(Load(rest.data()), Load(restFrom.data())));
    std::copy(rest.begin(), rest.begin() + (count - i), pixels + i);
}

// A pixel with 16 bits for each of its four channels, for mixing by shares of 256.
constexpr std::uint64_t kLow = 0x00ff00ff00ff00ff, kHalf = 0x0080008000800080;
std::uint64_t Widen(Pixel pixel) { return (pixel | static_cast<std::uint64_t>(pixel) << 24) & kLow; }
Pixel Narrow(std::uint64_t wide) { return static_cast<Pixel>(wide | wide >> 24); }
std::uint64_t Mix(std::uint64_t a, std::uint64_t b, std::uint32_t share) {
    return (a * (256 - share) + b * share + kHalf) >> 8 & kLow;
}

// Reads a row of a bitmap at positions between its pixels, by mixing the nearest ones.
class Reader {
public:
    explicit Reader(const Scanlines::Row& row)
        : bitmap_(*row.bitmap),
          x_(Fixed(row.texel.x - 0.5f)),
          y_(Fixed(row.texel.y - 0.5f)),
          stepX_(Fixed(row.texelStep.x)),
          stepY_(Fixed(row.texelStep.y)) {}

    void Read(int first, int count, Pixel* to) const {
        if (stepY_ != 0 || !ReadLevel(first, count, to)) ReadSlanted(first, count, to);
    }

private:
    // Handles rows that are horizontal in the bitmap, as most are: first mixes the two nearest rows of the
    // bitmap, four pixels at a time. Returns false if the row covers too many pixels.
    bool ReadLevel(int first, int count, Pixel* to) const {
        const std::int64_t start = x_ + stepX_ * first, last = start + stepX_ * (count - 1);
        const int begin = Column(std::min(start, last)), end = Column(std::max(start, last) + kOne) + 1;
        std::array<Pixel, 2 * kChunk> line;  // NOLINT: filled before it is read
        if (end - begin > static_cast<int>(line.size())) return false;
        MixRows(begin, end, line.data());
        const auto isFirst = [&line](Pixel pixel) { return pixel == line[0]; };
        if (std::all_of(line.begin(), line.begin() + (end - begin), isFirst)) {
            std::fill_n(to, count, line[0]);  // all columns are equal, as in most stretched frames
        } else {
            MixNeighbours(start, count, line.data() - begin, to);
        }
        return true;
    }

    void MixRows(int begin, int end, Pixel* line) const {
        std::copy_n(RowAt(y_) + begin, end - begin, line);
        if (Share(y_) == 0) return;
        const Wide shares = Repeat(Share(y_) * kBothHalves);
        ForEach(line, RowAt(y_ + kOne) + begin, end - begin,
                [shares](Wide upper, Wide lower) { return Mix(upper, lower, shares); });
    }

    void MixNeighbours(std::int64_t start, int count, const Pixel* columns, Pixel* to) const {
        std::array<Pixel, kChunk> right, shares;  // NOLINT: filled by the next statement
        for (int i = 0; i < count; ++i) {
            const std::int64_t x = start + stepX_ * i;
            to[i] = columns[Column(x)];
            right[i] = columns[Column(x + kOne)];
            shares[i] = Share(x) * kBothHalves;
        }
        for (int i = 0; i < count; i += kLanes) {  // `to` has space for whole groups
            Store(to + i, Mix(Load(to + i), Load(right.data() + i), Load(shares.data() + i)));
        }
    }

    void ReadSlanted(int first, int count, Pixel* to) const {
        for (int i = 0; i < count; ++i) {
            const std::int64_t x = x_ + stepX_ * (first + i), y = y_ + stepY_ * (first + i);
            const Pixel *upper = RowAt(y), *lower = RowAt(y + kOne);
            const int left = Column(x), right = Column(x + kOne);
            to[i] = Narrow(Mix(Mix(Widen(upper[left]), Widen(upper[right]), Share(x)),
                               Mix(Widen(lower[left]), Widen(lower[right]), Share(x)), Share(y)));
        }
    }

    static constexpr Pixel kBothHalves = 0x00010001;
    static constexpr std::int64_t kOne = 65536;  // a pixel of the bitmap, as a fixed-point number
    static std::int64_t Fixed(float value) { return std::llround(static_cast<double>(value) * kOne); }
    static std::uint32_t Share(std::int64_t at) { return static_cast<std::uint32_t>(at >> 8 & 0xff); }
    int Column(std::int64_t at) const { return std::clamp(static_cast<int>(at >> 16), 0, bitmap_.width - 1); }
    const Pixel* RowAt(std::int64_t at) const {
        return bitmap_.Row(std::clamp(static_cast<int>(at >> 16), 0, bitmap_.height - 1));
    }

    const Image& bitmap_;
    std::int64_t x_, y_, stepX_, stepY_;
};

// Whether the row shows the bitmap's pixels unscaled.
bool IsStraight(const Scanlines::Row& row) {
    const Vec2 corner = row.texel - 0.5f, nearest = glm::round(corner);
    return std::abs(row.texelStep.x - 1) * static_cast<float>(row.count) < 0.01f && row.texelStep.y == 0 &&
           glm::distance(corner, nearest) < 0.01f && nearest.x >= 0 && nearest.y >= 0 &&
           nearest.x + static_cast<float>(row.count) <= static_cast<float>(row.bitmap->width) &&
           nearest.y < static_cast<float>(row.bitmap->height);
}

void DrawTint(const Scanlines::Row& row, int first, int count, Pixel* to) {
    for (int i = 0; i < count; ++i) {
        const Scanlines::ColorChannels tint =
            *row.gradientStart + row.gradientStep * static_cast<float>(first + i) + 0.5f;
        to[i] = 0;
        for (int part = 0; part < 4; ++part) to[i] |= static_cast<Pixel>(tint[part]) << part * 8;
    }
}

void DrawColor(const Scanlines::Row& row) {
    const Wide color = Repeat(row.color);
    Pixel* const pixels = row.pixels + row.begin;
    ForEach(pixels, pixels, row.end - row.begin, [color](Wide below, Wide) { return Over(color, below); });
}

void DrawOver(Pixel* to, const Pixel* from, int count) {
    ForEach(to, from, count, [](Wide below, Wide above) { return Over(above, below); });
}

// Returns the bitmap's pixels for a part of the row. `buffer` holds them if they are interpolated.
const Pixel* ReadBitmap(const Scanlines::Row& row, bool isStraight, int first, int count, Chunk& buffer) {
    if (isStraight)
        return row.bitmap->Row(static_cast<int>(row.texel.y)) + static_cast<int>(row.texel.x) + first;
    Reader(row).Read(first, count, buffer.data());
    return buffer.data();
}

void BlurLine(Pixel* pixels, int count, std::ptrdiff_t step, int radius, std::vector<Pixel>& line) {
    line.resize(count);
    for (int i = 0; i < count; ++i) line[i] = pixels[i * step];
    const auto at = [&](int i) { return line[std::clamp(i, 0, count - 1)]; };
    const std::uint32_t factor = 65536 / (2 * radius + 1);
    std::array<std::uint32_t, 4> sums{};
    for (int i = -radius; i <= radius; ++i) {
        for (int part = 0; part < 4; ++part) sums[part] += at(i) >> part * 8 & 0xff;
    }
    for (int i = 0; i < count; ++i) {
        Pixel mean = 0;
        for (int part = 0; part < 4; ++part) mean |= (sums[part] * factor + 32768) >> 16 << part * 8;
        pixels[i * step] = mean;
        const Pixel next = at(i + radius + 1), gone = at(i - radius);
        for (int part = 0; part < 4; ++part) {
            sums[part] += (next >> part * 8 & 0xff) - (gone >> part * 8 & 0xff);
        }
    }
}

}  // namespace

namespace Scanlines {

void Draw(const Row& row) {
    if (!row.bitmap && !row.gradientStart) return DrawColor(row);
    const bool isStraight = row.bitmap && IsStraight(row);
    const Wide color = Repeat(row.color);
    Chunk read, tints;  // NOLINT: filled before they are read
    for (int first = row.begin; first < row.end; first += kChunk) {
        const int count = std::min(kChunk, row.end - first);
        Pixel* to = row.pixels + first;
        const Pixel* texels = row.bitmap ? ReadBitmap(row, isStraight, first, count, read) : nullptr;
        if (row.gradientStart) {
            DrawTint(row, first, count, tints.data());
            if (texels) ForEach(tints.data(), texels, count, Multiply);
            DrawOver(to, tints.data(), count);
        } else if (row.color == kWhitePixel) {
            DrawOver(to, texels, count);
        } else {
            ForEach(to, texels, count,
                    [color](Wide below, Wide above) { return Over(Multiply(above, color), below); });
        }
    }
}

void BlurHorizontally(Image& image, int radius) {
    std::vector<Pixel> line;
    for (int y = 0; y < image.height; ++y) BlurLine(image.Row(y), image.width, 1, radius, line);
}

void BlurVertically(Image& image, int radius) {
    std::vector<Pixel> line;
    for (int x = 0; x < image.width; ++x) {
        BlurLine(image.pixels.data() + x, image.height, image.width, radius, line);
    }
}

}  // namespace Scanlines
