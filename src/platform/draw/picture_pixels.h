// The pixels of a picture, made for each size in which it is drawn. Only for use in this folder.
#pragma once

#include <future>

#include "platform/draw/bitmap.h"

class PicturePixels {
public:
    using Make = std::function<Image(PixelSize)>;  // called on any thread

    // Makes pixels when they are needed, and frees them after some time without use. `own` is the file's own
    // size; drawings have none.
    enum class Effort { Usual, Large };  // Large: pixels are always made on another thread
    PicturePixels(Make make, std::optional<PixelSize> own, Effort effort = Effort::Usual);
    PicturePixels(Make make, const std::shared_ptr<Bitmap>& own);  // `own`: pixels in the file's own size
    explicit PicturePixels(Image image);
    ~PicturePixels();
    PicturePixels(const PicturePixels&) = delete;

    std::shared_ptr<const Bitmap> GetBitmap(PixelSize wanted);
    void Prepare(PixelSize wanted);
    void Replace(Image image);

    static void BeginFrame();
    static bool FinishLoading();

private:
    struct Version {
        PixelSize size;
        std::shared_ptr<Bitmap> bitmap;
        std::shared_future<std::shared_ptr<Bitmap>> pending{};  // valid while another thread makes the bitmap
        int lastFrame = 0;

        // Marks this size as used in this frame. Returns null while its bitmap is still being made.
        const std::shared_ptr<Bitmap>& Use();
    };
    struct Request {
        PixelSize size;
        int frame = 0;
    };

    void Register();
    // Frees pixels that weren't drawn for long, if all pictures together have too many.
    static void LimitMemory();
    std::size_t CountPixels() const;
    void DropUnused(int frames);  // frees sizes that weren't drawn for this many frames

    PixelSize SizeFor(PixelSize wanted) const;
    void Show(const std::shared_ptr<Bitmap>& bitmap);
    std::shared_ptr<const Bitmap> Nearest(PixelSize wanted);
    bool RecordRequest(PixelSize wanted);

    Make make_;
    std::optional<PixelSize> own_;
    Effort effort_ = Effort::Usual;
    std::vector<Version> versions_;
    std::vector<Request> requests_;  // sizes without pixels yet
    bool isReplaced_ = false;
};
