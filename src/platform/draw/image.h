// An image in memory.
#pragma once

#include "platform/scene/geometry.h"

struct PixelSize {
    int width = 0, height = 0;
    bool operator==(const PixelSize&) const = default;
};

struct Image {
    using Pixel = std::uint32_t;  // 0xAARRGGBB, the colours premultiplied by alpha

    int width = 0;
    int height = 0;
    std::vector<Pixel> pixels;  // rows from top to bottom

    Image() = default;
    Image(int width, int height, Pixel fill = 0)
        : width(width), height(height), pixels(static_cast<std::size_t>(width) * height, fill) {}
    bool operator==(const Image&) const = default;

    bool IsEmpty() const { return pixels.empty(); }
    Pixel* Row(int y) { return pixels.data() + static_cast<std::size_t>(y) * width; }
    const Pixel* Row(int y) const { return pixels.data() + static_cast<std::size_t>(y) * width; }
    Color At(int x, int y) const;
    void Set(int x, int y, const Color& color) { Row(y)[x] = ToPixel(color); }

    // Each new pixel is the mean of the old pixels that it covers.
    Image Resized(int newWidth, int newHeight) const;
    void RoundCorners(float radius);

    static Pixel ToPixel(const Color& color);

    // Decode and ReadSize accept PNG and JPEG. They return nothing if the data is broken or the picture
    // implausibly large.
    static std::optional<Image> Decode(std::string_view bytes);
    static std::optional<PixelSize> ReadSize(std::string_view bytes);  // reads only the header
    bool SavePng(const std::filesystem::path& file) const;
};
