// The pixels of a picture, made for each size in which it is drawn. Only for use in this folder.
#pragma once

#include <future>

#include "platform/draw/bitmap.h"

class PicturePixels {
public:
    using ImageMaker = std::function<Image(PixelSize)>;  // called on any thread

    enum class Effort { Usual, Large };  // time to make the pixels; if it is Large, Prepare does nothing
    // `own`: the largest size in which a photo is made, usually that of its file. Drawings have no largest
    // size.
    PicturePixels(ImageMaker make, std::optional<PixelSize> own, Effort effort = Effort::Usual);
    // `own`: the photo in the size of its file.
    PicturePixels(ImageMaker make, const std::shared_ptr<Bitmap>& own);
    explicit PicturePixels(Image image);
    ~PicturePixels();
    PicturePixels(const PicturePixels&) = delete;

    std::shared_ptr<const Bitmap> GetBitmap(PixelSize wanted);
    void Prepare(PixelSize wanted);
    void Replace(Image image);

    static void BeginFrame();
    static bool FinishLoading();

private:
    struct SizedBitmap {
        PixelSize size;
        std::shared_ptr<Bitmap> bitmap;
        std::shared_future<std::shared_ptr<Bitmap>> pending{};  // valid while another thread makes the bitmap
        int lastUsedFrame = 0;

        // Marks this size as used in this frame. Returns null while its bitmap is still being made.
        const std::shared_ptr<Bitmap>& Use();
    };
    struct Request {  // a size that was wanted, but has no pixels yet
        PixelSize size;
        int frame = 0;
    };

    void Register();
    static void LimitMemory();
    std::size_t CountPixels() const;
    void DropUnused(int frames);

    PixelSize SizeFor(PixelSize wanted) const;
    void SetOriginal(const std::shared_ptr<Bitmap>& bitmap);
    std::shared_ptr<const Bitmap> NearestBitmap(PixelSize wanted);
    // Returns whether the previous frame wanted this size, too.
    bool RecordRequest(PixelSize wanted);

    ImageMaker makePixels_;
    std::optional<PixelSize> largestSize_;
    Effort effort_ = Effort::Usual;
    std::vector<SizedBitmap> sizedBitmaps_;
    std::vector<Request> requests_;
    bool hasFixedPixels_ = false;  // the pixels were replaced, and aren't made in other sizes
};
