// An image that is drawn often, so the renderer may keep a copy of it as a texture.
#pragma once

#include "platform/draw/image.h"

class Bitmap {
public:
    explicit Bitmap(Image image) : image_(std::move(image)) {}
    Bitmap(const Bitmap&) = delete;

    const Image& Pixels() const { return image_; }
    int Width() const { return image_.width; }
    int Height() const { return image_.height; }

    // Returns the pixels to change them. Pass the range of rows if not all change, so that only these are
    // copied to the texture.
    Image& Edit() { return Edit(0, image_.height); }
    Image& Edit(int firstRow, int endRow) {
        ++version_;
        textureCopy.firstRow = std::min(textureCopy.firstRow, firstRow);
        textureCopy.endRow = std::max(textureCopy.endRow, endRow);
        return image_;
    }
    std::uint32_t Version() const { return version_; }  // increased by each Edit

    struct TextureCopy {
        std::weak_ptr<void> renderer;
        std::shared_ptr<void> texture;
        int firstRow = 0, endRow = 0;  // rows that changed since the last copy
    };
    mutable TextureCopy textureCopy;  // only for the renderer

private:
    Image image_;
    std::uint32_t version_ = 1;
};
