// An image that is drawn again and again, so that a device may keep a copy of it in its own memory.
#pragma once

#include "platform/draw/image.h"

class Bitmap {
public:
    explicit Bitmap(Image image) : image_(std::move(image)) {}
    Bitmap(const Bitmap&) = delete;

    const Image& Pixels() const { return image_; }
    int Width() const { return image_.width; }
    int Height() const { return image_.height; }

    // Callers that change pixels ask for them here, and name the rows if they don't change all.
    Image& Edit() { return Edit(0, image_.height); }
    Image& Edit(int firstRow, int endRow) {
        ++version_;
        copy.firstRow = std::min(copy.firstRow, firstRow);
        copy.endRow = std::max(copy.endRow, endRow);
        return image_;
    }
    std::uint32_t Version() const { return version_; }

    struct Copy {
        std::weak_ptr<void> device;
        std::shared_ptr<void> pixels;
        int firstRow = 0, endRow = 0;  // changed since they were copied
    };
    mutable Copy copy;  // the device's

private:
    Image image_;
    std::uint32_t version_ = 1;
};
