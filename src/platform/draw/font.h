// The letters of all fonts, regular and bold. Main thread only.
#pragma once

#include "platform/draw/draw_list.h"

namespace Font {

// A letter or a part of one, placed on the line. All lengths are shares of the font's size.
struct Glyph {
    std::uint32_t index;     // among all fonts of its weight
    std::uint32_t text;      // the byte of the text that it begins with
    Vec2 offset;             // from where it stands, up being positive y
    float advance;           // from it to the next one
    std::uint8_t level = 0;  // odd: the text runs to the left here (Graphemes::BidiLevels)
};
// In the order of the text.
std::vector<Glyph> Shape(std::string_view text, bool isBold);

// From the middle of a line down to where its letters stand.
inline constexpr float kMiddleToBaseline = 0.436f;

// A glyph's pixels, somewhere in a larger bitmap.
struct GlyphBitmap {
    BitmapRef bitmap;  // none where there is nothing to see
    PixelRect part;
    int left = 0,
        top = 0;  // from the glyph's place to the upper left corner of the part, up being positive y
    bool hasColors = false;  // of its own, as emoji have
};

struct Look {
    std::uint32_t index;
    std::uint16_t quarters;  // the font's size in quarters of a pixel
    std::uint8_t shift;      // to the right, in quarters of a pixel
    bool isBold;
    std::uint16_t outline;  // how much wider all round, in quarters of a pixel
    auto operator<=>(const Look&) const = default;
};
const GlyphBitmap& Draw(const Look& look);

// Between two frames: makes room when too many different glyphs have been drawn.
void Tidy();

}  // namespace Font
