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
    // Whether the font has bitmaps in a few sizes instead of outlines, as emoji fonts do.
    bool HasOnlyBitmaps() const { return face && !FT_IS_SCALABLE(face); }
};

// Regular and bold fonts are numbered separately, each from 0. Number 0 is the main font.
namespace FontFaces {

const FontFace& Get(bool isBold, std::size_t number);
// The number of a font that has this character. If no font has it, returns 0, the main font.
std::size_t Find(char32_t code, bool isBold);
std::size_t FindEmojiFont(bool isBold);  // number of a font with emoji; 0 if there is none

// Returns one number for a glyph in any font, from the font's number and the glyph's 16-bit index in it.
constexpr std::uint32_t MakeGlyphId(std::size_t face, std::uint32_t glyph) {
    return static_cast<std::uint32_t>(face) << 16 | glyph;
}
constexpr std::size_t FontNumberOf(std::uint32_t joined) { return joined >> 16; }
constexpr std::uint32_t GlyphIndexOf(std::uint32_t joined) { return joined & 0xffff; }

}  // namespace FontFaces
