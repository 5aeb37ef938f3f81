// Draws the contents of a widget. All positions are in the widget's own units; y points up.
#pragma once

#include "platform/draw/draw_list.h"
#include "platform/draw/picture.h"
#include "platform/draw/text_layout.h"

// Converts an object's units to pixels from the upper left corner of the screen.
using PixelTransform = glm::mat3x2;

// The visible area, in pixels. Its contents fade out over `soft` pixels inside each edge.
struct Clip {
    struct Edge {
        float at, soft = 0;
    };
    Edge left, top, right, bottom;

    Clip Within(const Clip& outer) const;
};

struct Outline {
    Color color{0, 0, 0, 0};
    float width = 0;
    bool operator==(const Outline&) const = default;
};

inline const Rect kWholePicture{0, 0, 1, 1};

// A picture with rounded corners, made for one size. The widget keeps it, so that it isn't made again in each
// frame.
struct RoundedPicture {
    // Everything on which the bitmap depends.
    struct Source {
        BitmapRef bitmap;  // the picture before it is rounded
        std::uint32_t version = 0;
        Rect part;  // the part of the picture to show, from 0 to 1
        PixelSize size;
        float radius = 0;  // of the corners, in pixels
        bool operator==(const Source&) const = default;
    };
    Source source;
    BitmapRef bitmap;
};

class Painter {
public:
    // Widgets needn't call this: Widget::Paint gets a painter.
    Painter(DrawList& list, const PixelTransform& transform, float alpha, const Clip& clip);

    // Fills `place` with the picture, or with a part of it: `part`, from 0 to 1, from its lower left corner.
    // Outside this range, the picture repeats.
    void Draw(Picture& picture, const Rect& place, const Color& color = kWhite,
              const Rect& part = kWholePicture);
    // `radius` is in units. `rounded` keeps the finished picture for the next frame.
    void DrawRounded(Picture& picture, const Rect& place, const Color& color, const Rect& part, float radius,
                     RoundedPicture& rounded);
    // Stretches the picture to `place`, except for its borders, which keep their size.
    void DrawSliced(Picture& picture, const Rect& place, const Borders& borders, const Color& color = kWhite);
    void Fill(const Rect& place, const Color& color);
    void DrawText(const TextLayout& text, Vec2 upperLeft, const Color& color, const Outline& outline = {});

private:
    struct LetterStyle {
        int sizeInQuarters = 0;
        int outline = 0;  // width of the outline, in quarters of a pixel
        float unitsPerPixel = 0;
        bool isExact = false;
    };

    Vec2 ToPixels(Vec2 point) const { return transform_ * Vec3(point, 1); }
    PixelSize SizeOnScreen(Vec2 size) const;
    std::shared_ptr<const Bitmap> BitmapFor(Picture& picture, Vec2 size) const;
    Image::Pixel ApplyAlpha(const Color& color) const;

    void DrawLetter(const TextLayout::Letter& letter, Vec2 upperLeft, const LetterStyle& letterStyle,
                    const Color& color);
    void AddRect(const BitmapRef& bitmap, const Rect& place, const Rect& texels, Image::Pixel color);
    void Add(const BitmapRef& bitmap, const Quad& quad);
    void AddFading(const BitmapRef& bitmap, const PixelRect& bounds, const Quad& quad);
    float OpacityAt(Vec2 at) const;  // `at` is in pixels

    DrawList& list_;
    PixelTransform transform_;
    float alpha_;
    Clip clip_;
    Vec2 pixelsPerUnit_;
    bool isAxisAligned_;
};
