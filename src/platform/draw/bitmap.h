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

    // Whoever changes pixels says so by asking for them here.
    Image& Edit() {
        ++version_;
        return image_;
    }
    std::uint32_t Version() const { return version_; }

    struct Copy {
        const void* device = nullptr;
        std::shared_ptr<void> pixels;
        std::uint32_t version = 0;
    };
    mutable Copy copy;  // the device's

private:
    Image image_;
    std::uint32_t version_ = 1;
};
