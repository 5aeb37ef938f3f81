// A picture to draw: an asset (PNG, JPEG or SVG), a download, or pixels made at run time. It is rendered for
// its size on the screen, so it is always sharp.
#pragma once

#include "platform/draw/bitmap.h"

class Picture;
class PicturePixels;
using PictureRef = std::shared_ptr<Picture>;

// Widths of a frame's borders, which keep their size when the frame is stretched. `middle` is a part halfway
// between left and right that isn't stretched, either, such as the point of a speech bubble.
struct Borders {
    float left = 0, right = 0, top = 0, bottom = 0, middle = 0;
    bool operator==(const Borders&) const = default;
    bool IsNone() const { return *this == Borders{}; }
};

class Picture {
public:
    // Finds an asset by its path below assets/pictures, without the extension: "Common/dot_tile". The name
    // alone is enough for assets in icons/ and frames/: "heart", "card". Null if there is none.
    static PictureRef Find(std::string_view name);
    // Reads PNG or JPEG; null if that fails. Thread-safe.
    static PictureRef Decode(std::string_view bytes);
    static PictureRef Make(Image image);
    // A white rectangle with rounded corners and blurred edges, for shadows. It extends `blur` units beyond
    // `size`.
    static PictureRef MakeShadow(Vec2 size, float radius, float blur);

    // Its size in pixels, or for an SVG in its own units.
    Vec2 Size() const { return size_; }
    const Borders& GetBorders() const { return borders_; }  // from pictures/frames.json

    // Replaces the pixels, for example with the next picture of a film.
    void Replace(Image image);

    // Returns a bitmap for an area of this size on the screen; its own size may differ. Null while another
    // thread makes the picture's first pixels. The screen is drawn again when they are ready.
    std::shared_ptr<const Bitmap> GetBitmap(int width, int height);

    // Makes the pixels for this size immediately, so that the picture looks right from its first frame on.
    // Does nothing for very large photos (photo.h).
    void Prepare(int width, int height);

    static void BeginFrame();     // counts frames; may free pixels that weren't used for long
    static bool FinishLoading();  // waits until all pictures are loaded; false if none was loading

    Picture(Vec2 size, std::unique_ptr<PicturePixels> pixels);  // use Find, Decode or Make instead
    ~Picture();

private:
    static PictureRef Open(const std::filesystem::path& file);

    Vec2 size_;
    Borders borders_;
    std::unique_ptr<PicturePixels> pixels_;
};
