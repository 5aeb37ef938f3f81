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
        float at, soft = 0;  // `at`: position; `soft`: width of the fade-out
    };
    Edge left, top, right, bottom;

    Clip Within(const Clip& outer) const;  // the part of this area that is inside `outer`
};

// An outline around the letters of a text.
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
        BitmapRef bitmap;           // the picture before it is rounded
        std::uint32_t version = 0;  // changes with the bitmap's pixels
        Rect part;                  // the part of the picture to show, from 0 to 1
        PixelSize size;             // of the finished bitmap, in pixels
        float radius = 0;           // of the corners, in pixels
        bool operator==(const Source&) const = default;
    };
    Source source;
    BitmapRef bitmap;  // the picture with rounded corners, made from `source`
};

class Painter {
public:
    // Widgets needn't call this: Widget::Paint gets a painter.
    Painter(DrawList& list, const PixelTransform& transform, float alpha, const Clip& clip);

    // Fills `place` with the picture, or with a part of it: `part`, from 0 to 1, from its lower left corner.
    // Outside this range, the picture repeats.
    void Draw(Picture& picture, const Rect& place, const Color& color = kWhite,
              const Rect& part = kWholePicture);
    // Draws the picture with rounded corners. `radius` is in units. `rounded` keeps the finished picture for
    // the next frame.
    void DrawRounded(Picture& picture, const Rect& place, const Color& color, const Rect& part, float radius,
                     RoundedPicture& rounded);
    // Stretches the picture to `place`, except for its borders, which keep their size.
    void DrawSliced(Picture& picture, const Rect& place, const Borders& borders, const Color& color = kWhite);
    void Fill(const Rect& place, const Color& color);  // with a single colour
    void DrawText(const TextLayout& text, Vec2 upperLeft, const Color& color, const Outline& outline = {});

private:
    // Settings for all letters of a text.
    struct LetterStyle {
        int sizeInQuarters = 0;   // font size in quarters of a pixel
        int outline = 0;          // width of the outline, in quarters of a pixel
        float unitsPerPixel = 0;  // size of one pixel of the glyphs, in units
        bool isExact = false;     // the glyphs have the right size, so they aren't scaled
    };

    Vec2 ToPixels(Vec2 point) const { return transform_ * Vec3(point, 1); }
    PixelSize SizeOnScreen(Vec2 size) const;                                     // converts units to pixels
    std::shared_ptr<const Bitmap> BitmapFor(Picture& picture, Vec2 size) const;  // `size` in units
    Image::Pixel ApplyAlpha(const Color& color) const;  // the colour with the painter's alpha

    void DrawLetter(const TextLayout::Letter& letter, Vec2 upperLeft, const LetterStyle& letterStyle,
                    const Color& color);
    // Adds a rectangle with a part of the bitmap: `texels`, from 0 to 1.
    void AddRect(const BitmapRef& bitmap, const Rect& place, const Rect& texels, Image::Pixel color);
    // Adds the part of the quad that is inside the clip area to the draw list.
    void Add(const BitmapRef& bitmap, const Quad& quad);
    // Adds the quad in pieces, which become transparent towards soft edges.
    void AddFading(const BitmapRef& bitmap, const PixelRect& bounds, const Quad& quad);
    float OpacityAt(Vec2 at) const;  // opacity at this pixel: below 1 near soft edges of the clip area

    DrawList& list_;
    PixelTransform transform_;  // from the widget's units to pixels
    float alpha_;               // multiplied by the alpha of each colour
    Clip clip_;
    Vec2 scale_;          // pixels per unit, horizontal and vertical
    bool isAxisAligned_;  // neither rotated nor skewed: edges are rounded to whole pixels
};
