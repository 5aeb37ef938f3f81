/*
 * Turns encoded photos into Picture objects whose pixels can be made again for each wanted size. A
 * photo from a file keeps only its path and reads the file again each time. Bytes passed to
 * DecodePhoto are copied and kept, to decode them again once the pixels are gone.
 */
#include "platform/draw/photo.h"

#include <mutex>

#include "platform/draw/picture_pixels.h"
#include "platform/files/files.h"
#include "platform/log.h"

namespace {

constexpr float kLarge = 6 * 1048576;  // pixels: larger photos are kept only in the size that is shown
std::mutex large;  // large photos are decoded one at a time, because each needs much memory

Image Read(const std::filesystem::path& file, PixelSize size) {
    const std::optional<Image> image = Image::Decode(Files::Read(file).value_or(""));
    if (!image) Log::Error("can't read the picture {}", file.string());
    return image ? image->Resized(size.width, size.height) : Image(1, 1);
}

}  // namespace

PictureRef OpenPhoto(const std::filesystem::path& file) {
    const std::optional<PixelSize> size = Image::ReadSize(Files::Read(file).value_or(""));
    if (!size) {
        Log::Error("can't read the picture {}", file.string());
        return nullptr;
    }
    const auto read = [file](PixelSize wanted) { return Read(file, wanted); };
    return std::make_shared<Picture>(Vec2(size->width, size->height),
                                     std::make_unique<PicturePixels>(read, *size));
}

bool IsLargePhoto(PixelSize size) {
    // Multiplied as floats, because the product of two ints may overflow. 3072 x 2048 is exactly
    // the limit, and not yet large.
    return static_cast<float>(size.width) * static_cast<float>(size.height) > kLarge;
}

PictureRef OpenLargePhoto(PixelSize size, std::function<std::optional<Image>()> read) {
    const Vec2 all(size.width, size.height);
    // Scales both sides alike until the area is kLarge: 6144 x 4096 has four times as many pixels,
    // so the factor is 0.5 and the largest size made is 3072 x 2048.
    const Vec2 most = all * std::sqrt(kLarge / (all.x * all.y));
    const auto make = [read = std::move(read)](PixelSize wanted) {
        const std::lock_guard lock(large);
        const std::optional<Image> image = read();
        return image ? image->Resized(wanted.width, wanted.height) : Image(1, 1);
    };
    const PixelSize own{std::max(1, static_cast<int>(most.x)), std::max(1, static_cast<int>(most.y))};
    return std::make_shared<Picture>(
        all, std::make_unique<PicturePixels>(make, own, PicturePixels::Effort::Large));
}

PictureRef DecodePhoto(std::string_view bytes) {
    if (const auto size = Image::ReadSize(bytes); size && IsLargePhoto(*size)) {
        const auto read = [file = std::string(bytes)] { return Image::Decode(file); };
        const std::lock_guard lock(large);
        // Decodes once just to learn whether the bytes are readable, and drops the pixels.
        // OpenLargePhoto only stores its maker, so the lock isn't taken twice.
        return read() ? OpenLargePhoto(*size, read) : nullptr;
    }
    std::optional<Image> image = Image::Decode(bytes);
    if (!image) return nullptr;
    const Vec2 size(image->width, image->height);
    const auto own = std::make_shared<Bitmap>(std::move(*image));
    // Holds the full-size bitmap weakly, so that PicturePixels can free it. After that, new sizes
    // come from the bytes, which have already been decoded successfully once.
    const auto make = [file = std::make_shared<const std::string>(bytes),
                       own = std::weak_ptr(own)](PixelSize wanted) {
        if (const auto there = own.lock()) return there->Pixels().Resized(wanted.width, wanted.height);
        return Image::Decode(*file).value().Resized(wanted.width, wanted.height);
    };
    return std::make_shared<Picture>(size, std::make_unique<PicturePixels>(make, own));
}
