// Finds and draws the glyphs of texts, regular and bold. Main thread only.
#pragma once

#include "platform/draw/draw_list.h"

namespace Font {

// A glyph and its position in a text. All lengths are shares of the font's size.
struct Glyph {
    std::uint32_t index;      // the font's number and the glyph's index in that font, as one number
    std::uint32_t textIndex;  // index of its first byte in the text
    Vec2 offset;              // from its position on the baseline; y points up
    float advance;
    std::uint8_t bidiLevel = 0;  // odd in right-to-left text; from Graphemes::BidiLevels
};
// Returns the glyphs of a text, in the order of the text.
std::vector<Glyph> Shape(std::string_view text, bool isBold);

// Distance from the middle of a line down to its baseline, as a share of the font's size.
inline constexpr float kMiddleToBaseline = 0.436f;

// A glyph's pixels, which are a part of a larger bitmap.
struct GlyphBitmap {
    BitmapRef bitmap;  // null if the glyph is invisible, such as a space
    PixelRect part;
    // Distance from the glyph's position to the upper left corner of `part`; y points up.
    int left = 0, top = 0;
    bool hasColors = false;  // an emoji, which keeps its own colours
};

struct GlyphKey {
    std::uint32_t index;
    std::uint16_t sizeInQuarters;  // font size in quarters of a pixel
    std::uint8_t shift;            // offset to the right in quarters of a pixel
    bool isBold;
    std::uint16_t outline;  // width of the outline, in quarters of a pixel
    auto operator<=>(const GlyphKey&) const = default;
};
// Draws the glyph, or returns it from the cache.
const GlyphBitmap& Draw(const GlyphKey& key);

// Call it between frames.
void ClearCacheIfFull();

}  // namespace Font
