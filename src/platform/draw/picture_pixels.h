// The pixels of a picture, made for each size in which it is drawn. Only for use in this folder.
#pragma once

#include <future>

#include "platform/draw/bitmap.h"

class PicturePixels {
public:
    using ImageMaker = std::function<Image(PixelSize)>;  // makes the pixels for a size; called on any thread

    enum class Effort { Usual, Large };  // time to make the pixels; if it is Large, Prepare does nothing
    // `own`: the largest size in which a photo is made, usually that of its file. Drawings have no largest
    // size.
    PicturePixels(ImageMaker make, std::optional<PixelSize> own, Effort effort = Effort::Usual);
    // `own`: the photo in the size of its file.
    PicturePixels(ImageMaker make, const std::shared_ptr<Bitmap>& own);
    explicit PicturePixels(Image image);
    ~PicturePixels();
    PicturePixels(const PicturePixels&) = delete;

    // Returns the bitmap for this size. If it isn't ready, returns the bitmap of the nearest size, or null if
    // there is none.
    std::shared_ptr<const Bitmap> GetBitmap(PixelSize wanted);
    void Prepare(PixelSize wanted);  // makes the pixels for this size immediately
    void Replace(Image image);       // sets new pixels, such as a film's next picture

    static void BeginFrame();     // counts frames; may free pixels that weren't used for long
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

    void Register();  // adds this to the pictures whose pixels LimitMemory may free
    // Frees pixels that weren't drawn for long, if the pixels of all pictures take too much memory.
    static void LimitMemory();
    std::size_t CountPixels() const;  // in all sizes together
    void DropUnused(int frames);      // frees sizes that weren't drawn for this many frames

    PixelSize SizeFor(PixelSize wanted) const;  // the size in which the pixels are made
    // Sets the picture from which other sizes are made.
    void SetOriginal(const std::shared_ptr<Bitmap>& bitmap);
    std::shared_ptr<const Bitmap> NearestBitmap(PixelSize wanted);  // among those that are ready; null: none
    // Stores that this size is wanted. True if the previous frame wanted it, too.
    bool RecordRequest(PixelSize wanted);

    ImageMaker makePixels_;
    std::optional<PixelSize> largestSize_;   // in which the pixels are made; none for drawings
    Effort effort_ = Effort::Usual;          // of making the pixels
    std::vector<SizedBitmap> sizedBitmaps_;  // the sizes that have pixels, or soon will
    std::vector<Request> requests_;
    bool hasFixedPixels_ = false;  // the pixels were replaced, and aren't made in other sizes
};
