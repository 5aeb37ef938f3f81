// The pixels of a picture, made for each size in which it is drawn. Only for use in this folder.
#pragma once

#include <future>

#include "platform/draw/bitmap.h"

class PicturePixels {
public:
    using ImageMaker = std::function<Image(PixelSize)>;  // makes the pixels for a size; called on any thread

    enum class Effort { Usual, Large };  // Large: making the pixels takes so long that Prepare doesn't do it
    // Makes pixels when they are needed. Frees them after some time without use if all pictures together have
    // too many. `own` is the largest size in which a photo is made, usually that of its file; drawings have
    // none.
    PicturePixels(ImageMaker make, std::optional<PixelSize> own, Effort effort = Effort::Usual);
    // `own` has the pixels in the size of the picture's file.
    PicturePixels(ImageMaker make, const std::shared_ptr<Bitmap>& own);
    explicit PicturePixels(Image image);
    ~PicturePixels();
    PicturePixels(const PicturePixels&) = delete;

    // The bitmap for this size. Until it is made, the one whose size is nearest, or null.
    std::shared_ptr<const Bitmap> GetBitmap(PixelSize wanted);
    void Prepare(PixelSize wanted);  // makes the pixels for this size immediately
    void Replace(Image image);       // sets new pixels, such as a film's next picture

    static void BeginFrame();     // call it once per frame; may free pixels that weren't used for long
    static bool FinishLoading();  // waits until all pictures are loaded; false if none was loading

private:
    struct SizedBitmap {  // the pixels for one size
        PixelSize size;
        std::shared_ptr<Bitmap> bitmap;
        std::shared_future<std::shared_ptr<Bitmap>> pending{};  // valid while another thread makes the bitmap
        int lastUsedFrame = 0;  // number of the frame in which it was last used

        // Marks this size as used in this frame. Returns null while its bitmap is still being made.
        const std::shared_ptr<Bitmap>& Use();
    };
    struct Request {  // a size that was wanted, but has no pixels yet
        PixelSize size;
        int frame = 0;  // number of the frame in which it was last wanted
    };

    void Register();  // lets LimitMemory free the pixels
    // Frees pixels that weren't drawn for long, if all pictures together have too many.
    static void LimitMemory();
    std::size_t CountPixels() const;  // in all sizes together
    void DropUnused(int frames);      // frees sizes that weren't drawn for this many frames

    PixelSize SizeFor(PixelSize wanted) const;  // the size in which the pixels are made
    // Sets the picture from which other sizes are made.
    void SetOriginal(const std::shared_ptr<Bitmap>& bitmap);
    std::shared_ptr<const Bitmap> NearestBitmap(PixelSize wanted);  // the bitmap whose size is closest
    bool RecordRequest(PixelSize wanted);  // true if the previous frame wanted this size, too

    ImageMaker make_;                        // makes the pixels for a size
    std::optional<PixelSize> originalSize_;  // largest size in which a photo is made; none for drawings
    Effort effort_ = Effort::Usual;
    std::vector<SizedBitmap> sizedBitmaps_;  // the sizes that have pixels, or soon will
    std::vector<Request> requests_;          // sizes without pixels yet
    bool hasFixedPixels_ = false;  // Replace has set the pixels, which are only used in their own size
};
