#include "platform/draw/photo.h"

#include "platform/draw/picture_pixels.h"
#include "platform/files/files.h"
#include "platform/log.h"

namespace {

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

PictureRef DecodePhoto(std::string_view bytes) {
    std::optional<Image> image = Image::Decode(bytes);
    if (!image) return nullptr;
    const Vec2 size(image->width, image->height);
    const auto own = std::make_shared<Bitmap>(std::move(*image));
    const auto make = [file = std::make_shared<const std::string>(bytes),
                       own = std::weak_ptr(own)](PixelSize wanted) {
        if (const auto there = own.lock()) return there->Pixels().Resized(wanted.width, wanted.height);
        return Image::Decode(*file).value().Resized(wanted.width, wanted.height);
    };
    return std::make_shared<Picture>(size, std::make_unique<PicturePixels>(make, own));
}
