// The fonts for texts: Noto Sans CJK, and other fonts of the system for characters that it lacks. They stay
// open until the program ends.
#pragma once

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_STROKER_H
#include <hb.h>

struct FontFace {
    FT_Face face = nullptr;  // null if the file can't be read
    FT_Stroker stroker = nullptr;
    hb_font_t* font = nullptr;

    bool HasCharacter(char32_t code) const;
    // Emoji fonts have bitmaps in one or a few sizes.
    bool HasOnlyBitmaps() const { return face && !FT_IS_SCALABLE(face); }
};

// Each weight numbers its fonts from 0, which is the main font.
namespace FontFaces {

const FontFace& Get(bool isBold, std::size_t number);
std::size_t Find(char32_t code, bool isBold);  // the font's number; 0 also if no font has it
std::size_t FindEmoji(bool isBold);            // 0 if there is no emoji font

// A glyph's index in all fonts of a weight: the font's number, then 16 bits for the glyph's index in that
// font.
constexpr std::uint32_t Join(std::size_t face, std::uint32_t glyph) {
    return static_cast<std::uint32_t>(face) << 16 | glyph;
}
constexpr std::size_t FaceOf(std::uint32_t joined) { return joined >> 16; }
constexpr std::uint32_t GlyphOf(std::uint32_t joined) { return joined & 0xffff; }

}  // namespace FontFaces
