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
