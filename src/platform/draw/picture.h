// A picture to draw: a file of the assets (PNG, JPEG or SVG), something downloaded, or pixels made at run
// time. It is drawn from pixels made for the size that it has on the screen, so it is crisp at any.
#pragma once

#include "platform/draw/bitmap.h"

class Picture;
class PicturePixels;
using PictureRef = std::shared_ptr<Picture>;

// What keeps its size when a frame is stretched. The middle stands between left and right: a balloon's point.
struct Borders {
    float left = 0, right = 0, top = 0, bottom = 0, middle = 0;
    bool operator==(const Borders&) const = default;
    bool IsNone() const { return *this == Borders{}; }
};

class Picture {
public:
    // By its place below assets/pictures, without the ending: "Common/dot_tile". Those in icons/ and frames/
    // are found without their folder too: "heart", "card". Null where there is none.
    static PictureRef Find(std::string_view name);
    // PNG or JPEG; null when the bytes can't be read. From any thread.
    static PictureRef Decode(std::string_view bytes);
    static PictureRef Make(Image image);
    // A white rectangle with round corners and blurred edges, for shadows. Its frame reaches `blur` beyond
    // the size.
    static PictureRef MakeShadow(Vec2 size, float radius, float blur);

    // In pixels; for an SVG in the units of its drawing.
    Vec2 Size() const { return size_; }
    const Borders& GetBorders() const { return borders_; }  // those of pictures/frames.json

    // Shows other pixels from now on: the next picture of a movie, say.
    void Replace(Image image);

    // The pixels for a place on the screen that is this many pixels large; there may be more or less of them.
    // Null while a large picture is being prepared on another thread: the screen is drawn again once it is
    // there.
    std::shared_ptr<const Bitmap> For(int width, int height);

    // Makes them now, for a picture that takes another one's place and mustn't be seen to change.
    void Prepare(int width, int height);

    static void BeginFrame();     // also drops pixels that haven't been needed for long
    static bool FinishLoading();  // waits for all that is being prepared; false when there was nothing

    Picture(Vec2 size, std::unique_ptr<PicturePixels> pixels);  // for the functions above
    ~Picture();

private:
    static PictureRef Open(const std::filesystem::path& file);

    Vec2 size_;
    Borders borders_;
    std::unique_ptr<PicturePixels> pixels_;
};
