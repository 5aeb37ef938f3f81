// The fonts that texts are written with: Noto Sans CJK and, for letters that it lacks, whatever the system
// has. They stay open for as long as the program runs.
#pragma once

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_STROKER_H
#include <hb.h>

struct FontFace {
    FT_Face face = nullptr;  // null where the file can't be read
    FT_Stroker stroker = nullptr;
    hb_font_t* font = nullptr;

    bool Has(char32_t code) const;
    // A font of colour pictures has them in a single size, or few.
    bool IsOfPictures() const { return face && !FT_IS_SCALABLE(face); }
};

// Each weight counts its own, from 0: the one that most texts are written with.
namespace FontFaces {

const FontFace& Get(bool isBold, std::size_t number);
std::size_t Find(char32_t code, bool isBold);  // 0, too, where no font has it
std::size_t FindEmoji(bool isBold);            // likewise

// A glyph's number among all fonts of a weight; within its own it has 16 bits.
constexpr std::uint32_t Join(std::size_t face, std::uint32_t glyph) {
    return static_cast<std::uint32_t>(face) << 16 | glyph;
}
constexpr std::size_t FaceOf(std::uint32_t joined) { return joined >> 16; }
constexpr std::uint32_t GlyphOf(std::uint32_t joined) { return joined & 0xffff; }

}  // namespace FontFaces
