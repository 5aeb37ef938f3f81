/*
 * Loads, scales, rounds and saves pictures. Pixels are 32-bit values with alpha in the highest
 * byte, then red, green and blue, premultiplied by alpha. Decode checks the size in the file's
 * header before it decodes anything, and premultiplies at the end. Resized and RoundCorners work
 * on premultiplied values, so the hidden colour of transparent pixels can't bleed into their
 * neighbours. At and SavePng divide by alpha again, as their results are plain colours.
 */
#include "platform/draw/image.h"

#include <SDL_image.h>

#include "platform/log.h"

namespace {

constexpr int kLargestSide = 8192;
constexpr std::int64_t kMostPixels = 40'000'000;

std::uint32_t ReadBigEndian(std::string_view bytes, std::size_t at, int length) {
    std::uint32_t value = 0;
    // The cast keeps bytes from 0x80 up from being extended with ones: 0x01 0x2c gives 300. The
    // caller makes sure that the bytes exist.
    for (int i = 0; i < length; ++i) value = value << 8 | static_cast<unsigned char>(bytes[at + i]);
    return value;
}

std::optional<PixelSize> ReadJpegSize(std::string_view bytes) {
    // Walks from segment to segment after the two-byte start marker. A frame header is read up to
    // `at` + 8, which the condition keeps inside the data.
    for (std::size_t at = 2; at + 9 < bytes.size();) {
        const std::uint32_t marker = ReadBigEndian(bytes, at, 2);
        if (marker == 0xffff) {  // padding
            ++at;
            continue;
        }
        // The markers in this range start a frame, except three: Huffman tables, a reserved one
        // and arithmetic coding settings.
        const bool isFrame =
            marker >= 0xffc0 && marker <= 0xffcf && marker != 0xffc4 && marker != 0xffc8 && marker != 0xffcc;
        if (isFrame) {
            // After marker, length and a precision byte, the height comes before the width.
            return PixelSize{static_cast<int>(ReadBigEndian(bytes, at + 7, 2)),
                             static_cast<int>(ReadBigEndian(bytes, at + 5, 2))};
        }
        if (marker < 0xff00) return std::nullopt;
        // The length counts its own two bytes but not the marker: a length of 16 means a step of
        // 18. A step is at least 2, so the loop ends.
        at += 2 + ReadBigEndian(bytes, at + 2, 2);
    }
    return std::nullopt;
}

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

// Scales all four channels by alpha / 255, rounded to the nearest: 200 at alpha 128 gives 25727 /
// 255, so 100.
std::uint32_t Fade(std::uint32_t pixel, std::uint32_t alpha) {
    const auto part = [&](int shift) { return ((pixel >> shift & 0xff) * alpha + 127) / 255 << shift; };
    return part(24) | part(16) | part(8) | part(0);
}

std::uint32_t Multiply(std::uint32_t pixel) {
    const std::uint32_t alpha = pixel >> 24;
    // Fade scales alpha as well, so the original is put back: 0x80ff0000 becomes 0x80800000.
    return alpha << 24 | (Fade(pixel, alpha) & 0xffffff);
}

std::uint32_t Divide(std::uint32_t pixel) {
    const std::uint32_t alpha = pixel >> 24;
    // The colour of a fully transparent pixel is lost, and dividing by its alpha is impossible.
    if (alpha == 0) return 0;
    const auto part = [&](int shift) {
        // The limit matters for pixels whose colour exceeds their alpha, which would otherwise
        // spill into the next channel. 0x80800000 becomes 0x80ff0000 again.
        return std::min(255u, ((pixel >> shift & 0xff) * 255 + alpha / 2) / alpha) << shift;
    };
    return alpha << 24 | part(16) | part(8) | part(0);
}

// The old pixels that a new pixel covers, and how much it covers of the first and the last one.
struct Span {
    int first, last;
    float firstShare, lastShare;
};

// From 5 pixels to 2, each new one covers 2.5: the first takes 0 and 1 whole and half of 2, the
// second the other half of 2 and all of 3 and 4.
std::vector<Span> MakeSpans(int from, int to) {
    std::vector<Span> spans;
    spans.reserve(to);
    const double step = static_cast<double>(from) / to;
    for (int i = 0; i < to; ++i) {
        // The limit keeps a rounding error from adding a pixel beyond the last.
        const double begin = i * step, end = std::min<double>((i + 1) * step, from);
        const int first = static_cast<int>(begin);
        const int last = std::max(first, static_cast<int>(std::ceil(end)) - 1);
        // When enlarging, a new pixel can lie within one old pixel. Then `end` comes first, `last`
        // equals `first`, and only `firstShare` counts.
        const double firstShare = std::min(first + 1.0, end) - begin;
        spans.push_back(
            {first, last, static_cast<float>(firstShare), static_cast<float>(last > first ? end - last : 0)});
    }
    return spans;
}

using Sums = std::vector<std::array<float, 4>>;

void AddRow(const Image& image, int y, float share, const std::vector<Span>& columns, Sums& sums) {
    const Image::Pixel* row = image.Row(y);
    for (std::size_t x = 0; x < columns.size(); ++x) {
        const Span& span = columns[x];
        for (int from = span.first; from <= span.last; ++from) {
            // A pixel's weight is its row's share times its column's. `first` is tested before
            // `last` because they can be the same.
            const float part = share * (from == span.first  ? span.firstShare
                                        : from == span.last ? span.lastShare
                                                            : 1);
            for (int i = 0; i < 4; ++i) sums[x][i] += part * static_cast<float>(row[from] >> i * 8 & 0xff);
        }
    }
}

}  // namespace

Image::Pixel Image::ToPixel(const Color& color) {
    const auto part = [](float value) {
        return static_cast<Pixel>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f);
    };
    const float alpha = std::clamp(color.alpha, 0.0f, 1.0f);
    // Half-transparent red, with red 1 and alpha 0.5, gives 0x80800000.
    return part(alpha) << 24 | part(color.red * alpha) << 16 | part(color.green * alpha) << 8 |
           part(color.blue * alpha);
}

Color Image::At(int x, int y) const {
    const Pixel pixel = Divide(Row(y)[x]);
    const auto part = [pixel](int shift) { return static_cast<float>(pixel >> shift & 0xff) / 255; };
    return {part(16), part(8), part(0), part(24)};
}

Image Image::Resized(int newWidth, int newHeight) const {
    if (newWidth == width && newHeight == height) return *this;
    Image resized(newWidth, newHeight);
    const std::vector<Span> columns = MakeSpans(width, newWidth), rows = MakeSpans(height, newHeight);
    for (int y = 0; y < newHeight; ++y) {
        const Span& span = rows[y];
        Sums sums(newWidth);
        float total = 0;
        for (int from = span.first; from <= span.last; ++from) {
            const float share = from == span.first ? span.firstShare : from == span.last ? span.lastShare : 1;
            AddRow(*this, from, share, columns, sums);
            total += share;
        }
        // So far the sum of the row shares; this makes it the covered area in old pixels. From 4x4
        // to 2x2 it is 2 * 2 = 4, so the division below gives the mean of four pixels.
        total *= static_cast<float>(width) / static_cast<float>(newWidth);
        for (int x = 0; x < newWidth; ++x) {
            Pixel pixel = 0;
            for (int i = 0; i < 4; ++i) {
                pixel |= std::min(255u, static_cast<Pixel>(sums[x][i] / total + 0.5f)) << i * 8;
            }
            resized.Row(y)[x] = pixel;
        }
    }
    return resized;
}

void Image::RoundCorners(float radius) {
    // Limited to the image's sides, so that the mirrored rows and columns stay inside a small
    // image.
    const int corner = std::min({static_cast<int>(std::ceil(radius)), width, height});
    for (int y = 0; y < corner; ++y) {
        for (int x = 0; x < corner; ++x) {
            const Vec2 inwards = glm::max(radius - (Vec2(x, y) + 0.5f), Vec2(0));
            // Coverage falls from 1 to 0 over one pixel around the arc. With radius 10, pixel (3,
            // 2) is 9.92 from the arc's centre and gets 0.58, while (0, 0) is 13.4 away and gets
            // 0.
            const float cover = std::clamp(radius - glm::length(inwards) + 0.5f, 0.0f, 1.0f);
            if (cover == 1) continue;
            // Computed for the upper left corner and mirrored to the other three.
            for (Pixel* row : {Row(y), Row(height - 1 - y)}) {
                for (const int column : {x, width - 1 - x}) {
                    row[column] = Fade(row[column], static_cast<std::uint32_t>(cover * 255 + 0.5f));
                }
            }
        }
    }
}

std::optional<PixelSize> Image::ReadSize(std::string_view bytes) {
    std::optional<PixelSize> size;
    // A PNG's width and height follow the 8-byte signature and the first chunk's length and type,
    // so 24 bytes are enough.
    if (bytes.starts_with("\x89PNG\r\n\x1a\n") && bytes.size() >= 24) {
        size = PixelSize{static_cast<int>(ReadBigEndian(bytes, 16, 4)),
                         static_cast<int>(ReadBigEndian(bytes, 20, 4))};
    } else if (bytes.starts_with("\xff\xd8\xff")) {
        size = ReadJpegSize(bytes);
    }
    // Values above the range of int turn negative in the casts and are refused here. Both limits
    // count: 8000x6000 has allowed sides but 48 million pixels.
    if (!size || size->width <= 0 || size->height <= 0 || size->width > kLargestSide ||
        size->height > kLargestSide || std::int64_t{size->width} * size->height > kMostPixels) {
        return std::nullopt;
    }
    return size;
}

std::optional<Image> Image::Decode(std::string_view bytes) {
    if (!ReadSize(bytes)) return std::nullopt;
    // Otherwise SDL_image would do this when it loads its first picture, which isn't thread-safe.
    [[maybe_unused]] static const int formats = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
    SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    // ReadSize has accepted the data, so it isn't empty and its first byte tells the two formats
    // apart. The argument 1 makes SDL_image close the stream, also on failure.
    const Surface loaded(IMG_LoadTyped_RW(stream, 1, bytes[0] == '\x89' ? "PNG" : "JPG"), SDL_FreeSurface);
    if (!loaded) return std::nullopt;
    const Surface surface(SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_ARGB8888, 0),
                          SDL_FreeSurface);
    if (!surface) return std::nullopt;
    Image image(surface->w, surface->h);
    for (int y = 0; y < image.height; ++y) {
        // A surface's rows may be padded, so they are copied one by one by its pitch.
        const auto* from =
            static_cast<const std::byte*>(surface->pixels) + static_cast<std::ptrdiff_t>(y) * surface->pitch;
        std::memcpy(image.Row(y), from, image.width * sizeof(Pixel));
    }
    std::ranges::transform(image.pixels, image.pixels.begin(), Multiply);
    return image;
}

bool Image::SavePng(const std::filesystem::path& file) const {
    // PNG stores colours that aren't premultiplied. The surface uses this memory without copying
    // it, so it must outlive the surface.
    std::vector<Pixel> plain(pixels.size());
    std::ranges::transform(pixels, plain.begin(), Divide);
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(plain.data(), width, height, 32, width * 4,
                                                             SDL_PIXELFORMAT_ARGB8888),
                          SDL_FreeSurface);
    if (surface && IMG_SavePNG(surface.get(), file.c_str()) == 0) return true;
    Log::Warning("can't write the picture {}: {}", file.string(), SDL_GetError());
    return false;
}
