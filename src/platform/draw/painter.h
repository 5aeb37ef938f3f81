// What a widget draws itself with. All places are in the widget's own units, up being positive y.
#pragma once

#include "platform/draw/draw_list.h"
#include "platform/draw/picture.h"
#include "platform/draw/text_layout.h"

// From an object's units to pixels, counted from the upper left corner of the screen.
using PixelTransform = glm::mat3x2;

// Where something may be seen, in pixels. It fades over the soft part inside each edge.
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

// A picture with round corners, made for one size: the widget that draws it keeps it for the next time.
struct RoundedPicture {
    struct Source {
        BitmapRef bitmap;
        std::uint32_t version = 0;
        Rect part;
        PixelSize size;
        float radius = 0;
        bool operator==(const Source&) const = default;
    };
    Source source;
    BitmapRef bitmap;
};

class Painter {
public:
    // For callers that ask a widget to draw itself.
    Painter(DrawList& list, const PixelTransform& plane, float alpha, const Clip& clip);

    // A part is counted from the lower left corner of the picture; beyond 0 to 1 the picture repeats.
    void Draw(Picture& picture, const Rect& place, const Color& color = kWhite,
              const Rect& part = kWholePicture);
    void DrawRounded(Picture& picture, const Rect& place, const Color& color, const Rect& part, float radius,
                     RoundedPicture& rounded);
    // The borders keep their size, the rest is stretched.
    void DrawSliced(Picture& picture, const Rect& place, const Borders& borders, const Color& color = kWhite);
    void Fill(const Rect& place, const Color& color);
    void Write(const TextLayout& text, Vec2 upperLeft, const Color& color, const Outline& outline = {});

private:
    struct Lettering {
        int quarters = 0;  // the size of the letters, in quarters of a pixel
        int outline = 0;   // how much wider they are all round, in the same
        float unit = 0;    // what one of their pixels stands for
        bool isExact = false;
    };

    Vec2 ToPixels(Vec2 point) const { return plane_ * Vec3(point, 1); }
    PixelSize SizeOnScreen(Vec2 size) const;
    std::shared_ptr<const Bitmap> BitmapFor(Picture& picture, Vec2 size) const;
    Image::Pixel Tint(const Color& color) const;

    void WriteLetter(const TextLayout::Letter& letter, Vec2 upperLeft, const Lettering& lettering,
                     const Color& color);
    void AddRect(const BitmapRef& bitmap, const Rect& place, const Rect& texels, Image::Pixel color);
    void Add(const BitmapRef& bitmap, const Quad& quad);
    void AddFading(const BitmapRef& bitmap, const PixelRect& bounds, const Quad& quad);
    float Fade(Vec2 at) const;

    DrawList& list_;
    PixelTransform plane_;
    float alpha_;
    Clip clip_;
    Vec2 scale_;      // pixels per unit, across and up
    bool isUpright_;  // neither turned nor slanted: edges then lie between two pixels
};
