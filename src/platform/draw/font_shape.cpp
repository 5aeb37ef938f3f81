/*
 * Turns a text into glyphs with positions. Cut splits it into runs of one font and one direction,
 * and the local Shape passes each run to HarfBuzz and appends the result to one list. A text that
 * the main font covers takes a short path as a single run. Otherwise each grapheme gets a font,
 * words are unified, and neighbours with equal font and level are joined. Glyphs stay in the order
 * of the text; their level lets later steps arrange them for display.
 */
#include <unicode/uchar.h>
#include <unicode/unorm2.h>

#include "platform/draw/font.h"
#include "platform/draw/font_faces.h"
#include "platform/draw/graphemes.h"
#include "platform/draw/line_break.h"

namespace {

constexpr char32_t kFirstCjk = 0x1100;  // first character of the Korean, Japanese and Chinese scripts

struct Letter {
    std::size_t begin;
    char32_t code;  // its first character
    std::size_t face;
    bool isEmoji = false;
};

// A part of the text in one font and one direction.
struct Run {
    // Byte offsets in the whole text, with `end` excluded, and the font's number.
    std::size_t begin, end, face;
    std::uint8_t level;
};

// Chinese and Japanese are written without spaces, so a whole sentence would count as one word and
// a single rare character could change its font.
bool IsOfWord(const Letter& letter) {
    return !letter.isEmoji && letter.code < kFirstCjk && u_isalpha(static_cast<UChar32>(letter.code));
}

// Whether the font has all characters of the text, and none is an emoji.
bool IsPlain(std::string_view text, const FontFace& face) {
    for (std::size_t at = 0; at < text.size();) {
        const auto [code, length] = LineBreak::ReadCharacter(text, at);
        // Emoji are tested separately because a text font may have a plain glyph for them.
        if (!face.HasCharacter(code) || Graphemes::IsEmoji(text.substr(at, length))) return false;
        at += length;
    }
    return true;
}

// Whether the font can draw the accent on the letter: it needs the accent itself or the accented letter.
bool CanAccent(const FontFace& face, char32_t letter, char32_t mark) {
    UErrorCode error = U_ZERO_ERROR;
    const UNormalizer2* forms = unorm2_getNFCInstance(&error);
    const UChar32 both = unorm2_composePair(forms, static_cast<UChar32>(letter), static_cast<UChar32>(mark));
    // For e with U+0301 the font needs either U+0301 or é, U+00E9. `both` is negative if the pair
    // has no joined form.
    return face.HasCharacter(mark) || (both > 0 && face.HasCharacter(static_cast<char32_t>(both)));
}

std::size_t FindFace(std::string_view letter, bool isBold) {
    const auto [first, length] = LineBreak::ReadCharacter(letter, 0);
    const std::size_t face = FontFaces::Find(first, isBold);
    if (length == letter.size()) return face;
    const char32_t mark = LineBreak::ReadCharacter(letter, length).code;
    // Variation selectors have the same category as accents but no shape of their own, so they
    // don't influence the choice.
    const bool isAccent = u_charType(static_cast<UChar32>(mark)) == U_NON_SPACING_MARK &&
                          !u_hasBinaryProperty(static_cast<UChar32>(mark), UCHAR_VARIATION_SELECTOR);
    if (!isAccent || CanAccent(FontFaces::Get(isBold, face), first, mark)) return face;
    const std::size_t other = FontFaces::Find(mark, isBold);
    // A letter is shaped in one font, so the accent's font is used only if it has the base letter
    // too. Otherwise the base letter counts more than its accent.
    return FontFaces::Get(isBold, other).HasCharacter(first) ? other : face;
}

std::vector<Letter> FindFaces(std::string_view text, bool isBold) {
    const std::vector<std::size_t> edges = Graphemes::Boundaries(text);
    std::vector<Letter> letters;
    // The last edge is the text's end, so n + 1 edges give n letters.
    for (std::size_t i = 0; i + 1 < edges.size(); ++i) {
        const std::size_t begin = edges[i];
        Letter letter{begin, LineBreak::ReadCharacter(text, begin).code, 0};
        const std::string_view written = text.substr(begin, edges[i + 1] - begin);
        letter.isEmoji = Graphemes::IsEmoji(written);
        if (letter.isEmoji) letter.face = FontFaces::FindEmojiFont(isBold);
        // Still 0 if this is no emoji or no emoji font exists; then the letter is looked up like
        // any other.
        if (letter.face == 0) letter.face = FindFace(written, isBold);
        letters.push_back(letter);
    }
    return letters;
}

// Uses one font for each word, if possible. "Łódź" would look wrong with only the Ł in another font.
void KeepWordsTogether(std::vector<Letter>& letters, bool isBold) {
    for (auto word = letters.begin(); word != letters.end();) {
        // If the text starts with something else, such as a space, this first range is empty and
        // the loop moves on to the first word.
        const auto end = std::find_if_not(word, letters.end(), IsOfWord);
        const auto other = std::find_if(word, end, [](const Letter& letter) { return letter.face != 0; });
        if (other != end) {
            const std::size_t face = other->face;
            const auto has = [&](const Letter& letter) {
                return FontFaces::Get(isBold, face).HasCharacter(letter.code);
            };
            // The word changes only if its first fallback font has the leading character of each
            // letter. If Ł needs font 2 and font 2 also has ó, d and ź, the whole word moves to
            // it; otherwise the word stays mixed.
            if (std::all_of(word, end, has))
                std::for_each(word, end, [face](Letter& letter) { letter.face = face; });
        }
        word = std::find_if(end, letters.end(), IsOfWord);
    }
}

std::vector<Run> Cut(std::string_view text, bool isBold) {
    // An empty text also ends here, as one empty run.
    if (IsPlain(text, FontFaces::Get(isBold, 0))) return {{0, text.size(), 0, 0}};
    const std::vector<std::uint8_t> levels = Graphemes::BidiLevels(text);
    std::vector<Letter> letters = FindFaces(text, isBold);
    KeepWordsTogether(letters, isBold);
    std::vector<Run> runs;
    for (const Letter& letter : letters) {
        const std::uint8_t level = levels.empty() ? 0 : levels[letter.begin];
        if (runs.empty() || runs.back().face != letter.face || runs.back().level != level) {
            if (!runs.empty()) runs.back().end = letter.begin;
            // A run reaches to the text's end until the next one cuts it. With two Latin letters
            // and a four-byte emoji, {0, 6} becomes {0, 2} and {2, 6} follows.
            runs.push_back({letter.begin, text.size(), letter.face, level});
        }
    }
    return runs;
}

void Shape(std::string_view text, const Run& run, const FontFace& face, std::vector<Font::Glyph>& glyphs) {
    hb_buffer_t* buffer = hb_buffer_create();
    // HarfBuzz gets the whole text and the run's range in it. It can then see the neighbouring
    // characters, which matters for joined scripts, and its clusters are byte offsets in the whole
    // text, as `textIndex` needs.
    hb_buffer_add_utf8(buffer, text.data(), static_cast<int>(text.size()),
                       static_cast<unsigned int>(run.begin), static_cast<int>(run.end - run.begin));
    const bool isToLeft = run.level % 2 == 1;
    hb_buffer_set_direction(buffer, isToLeft ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    // Fills in only what is unset, here script and language, so the direction must be set before.
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(face.font, buffer, nullptr, 0);
    // HarfBuzz returns right-to-left glyphs from left to right as displayed; reversing them
    // restores the text's order.
    if (isToLeft) hb_buffer_reverse(buffer);
    unsigned int count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
    const float unit = 1 / static_cast<float>(hb_face_get_upem(hb_font_get_face(face.font)));
    for (unsigned int i = 0; i < count; ++i) {
        const hb_glyph_position_t& place = places[i];
        // An advance of 500 in a font with 1000 units per em becomes 0.5. For bitmap fonts each
        // positive advance becomes 1, matching the width to which their pictures are scaled, while
        // zero stays zero.
        const float advance = static_cast<float>(place.x_advance) * unit;
        glyphs.push_back({FontFaces::MakeGlyphId(run.face, infos[i].codepoint), infos[i].cluster,
                          Vec2(place.x_offset, place.y_offset) * unit,
                          // An emoji is as wide as a Japanese letter.
                          face.HasOnlyBitmaps() && advance > 0 ? 1 : advance, run.level});
    }
    hb_buffer_destroy(buffer);
}

}  // namespace

std::vector<Font::Glyph> Font::Shape(std::string_view text, bool isBold) {
    std::vector<Glyph> glyphs;
    glyphs.reserve(text.size());
    for (const Run& run : Cut(text, isBold)) {
        const FontFace& face = FontFaces::Get(isBold, run.face);
        // Without a main font there is nothing to shape with, and the run gives no glyphs.
        if (face.font) ::Shape(text, run, face, glyphs);
    }
    return glyphs;
}
