// A picture's pixels, made for each size in which it is drawn. For the draw folder's own use.
#pragma once

#include <future>

#include "platform/draw/bitmap.h"

class PicturePixels {
public:
    using Make = std::function<Image(PixelSize)>;  // from any thread

    // A file's pixels are made when they are needed; a drawing has no own size.
    PicturePixels(Make make, std::optional<PixelSize> own) : make_(std::move(make)), own_(own) {}
    explicit PicturePixels(Image image);

    std::shared_ptr<const Bitmap> For(PixelSize wanted);
    void Prepare(PixelSize wanted);
    void Replace(Image image);

    std::size_t Count() const;
    void DropUnused();

    static void BeginFrame();
    static bool FinishLoading();

private:
    struct Version {
        PixelSize size;
        std::shared_ptr<Bitmap> bitmap;
        std::shared_future<std::shared_ptr<Bitmap>> made{};  // elsewhere
        int lastFrame = 0;

        bool IsReady();
    };
    struct Wish {
        PixelSize size;
        int frame;
    };

    PixelSize SizeFor(PixelSize wanted) const;
    void Show(const std::shared_ptr<Bitmap>& bitmap);
    std::shared_ptr<const Bitmap> Nearest(PixelSize wanted);
    bool IsResting(PixelSize wanted);

    Make make_;
    std::optional<PixelSize> own_;
    std::vector<Version> versions_;
    std::vector<Wish> wishes_;  // sizes that were asked for and not there
    bool isMoving_ = false;
};
