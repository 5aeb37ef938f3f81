// A picture's pixels, made for each size in which it is drawn. For the draw folder's own use.
#pragma once

#include <future>

#include "platform/draw/bitmap.h"

class PicturePixels {
public:
    using Make = std::function<Image(PixelSize)>;  // from any thread

    // A file's pixels are made when they are needed, and go when they haven't been for long. A drawing has no
    // own size.
    enum class Effort { Usual, Large };  // large ones are made on another thread only
    PicturePixels(Make make, std::optional<PixelSize> own, Effort effort = Effort::Usual);
    PicturePixels(Make make, const std::shared_ptr<Bitmap>& own);  // made already in its own size
    explicit PicturePixels(Image image);
    ~PicturePixels();
    PicturePixels(const PicturePixels&) = delete;

    std::shared_ptr<const Bitmap> For(PixelSize wanted);
    void Prepare(PixelSize wanted);
    void Replace(Image image);

    static void BeginFrame();
    static bool FinishLoading();

private:
    struct Version {
        PixelSize size;
        std::shared_ptr<Bitmap> bitmap;
        std::shared_future<std::shared_ptr<Bitmap>> made{};  // elsewhere
        int lastFrame = 0;

        // Marks it as used in this frame. Returns null while it is still being made.
        const std::shared_ptr<Bitmap>& Use();
    };
    struct Wish {
        PixelSize size;
        int frame = 0;
    };

    void Enlist();
    static void Tidy();
    std::size_t Count() const;
    void DropUnused(int frames);  // not drawn for so long

    PixelSize SizeFor(PixelSize wanted) const;
    void Show(const std::shared_ptr<Bitmap>& bitmap);
    std::shared_ptr<const Bitmap> Nearest(PixelSize wanted);
    bool RecordWish(PixelSize wanted);

    Make make_;
    std::optional<PixelSize> own_;
    Effort effort_ = Effort::Usual;
    std::vector<Version> versions_;
    std::vector<Wish> wishes_;  // sizes that were asked for and not there
    bool isMoving_ = false;
};
