/*
 * Answers questions about UTF-8 text with ICU, in byte offsets: where letters begin, whether one
 * is an emoji and which way each byte runs. The break iterator reads UTF-8 directly, but the bidi
 * algorithm needs UTF-16, so BidiLevels converts the text and maps the levels back to bytes.
 * VisualOrder instead takes one level for each item to be ordered. Boundaries reuses one iterator,
 * so calls to it must not overlap.
 */
#include "platform/draw/graphemes.h"

#include <unicode/ubidi.h>
#include <unicode/ubrk.h>
#include <unicode/uchar.h>
#include <unicode/ustring.h>

#include "platform/draw/line_break.h"

namespace {

constexpr char32_t kAsText = 0xfe0e, kAsPicture = 0xfe0f, kFirstToLeft = 0x590;
constexpr UChar32 kFirstPicture = 0x1f000;

// Turns a C function into a stateless deleter type for unique_ptr.
template <auto close>
struct Close {
    template <class T>
    void operator()(T* object) const {
        close(object);
    }
};

bool RunsToLeft(char32_t code) {
    const UCharDirection direction = u_charDirection(static_cast<UChar32>(code));
    return direction == U_RIGHT_TO_LEFT || direction == U_RIGHT_TO_LEFT_ARABIC;
}

// Older symbols such as ❤ are emoji only if a variation selector follows them.
bool IsPicture(UChar32 code) {
    // Below kFirstPicture the broader property also covers digits and #, so only characters shown
    // as pictures by default count there.
    return u_hasBinaryProperty(code, code >= kFirstPicture ? UCHAR_EMOJI : UCHAR_EMOJI_PRESENTATION) != 0;
}

template <class Take>
void ForEach(std::string_view text, const Take& take) {
    for (std::size_t at = 0; at < text.size();) {
        const auto [code, length] = LineBreak::ReadCharacter(text, at);
        take(at, code);
        at += length;
    }
}

}  // namespace

namespace Graphemes {

std::vector<std::size_t> Boundaries(std::string_view text) {
    UErrorCode error = U_ZERO_ERROR;
    static const std::unique_ptr<UBreakIterator, Close<ubrk_close>> breaks(
        ubrk_open(UBRK_CHARACTER, "", nullptr, 0, &error));
    const std::unique_ptr<UText, Close<utext_close>> bytes(
        utext_openUTF8(nullptr, text.data(), static_cast<std::int64_t>(text.size()), &error));
    std::vector<std::size_t> edges;
    if (U_FAILURE(error)) return edges;
    ubrk_setUText(breaks.get(), bytes.get(), &error);
    // Positions are bytes because the text is UTF-8. An empty text gives the single edge 0.
    for (int at = ubrk_first(breaks.get()); at != UBRK_DONE; at = ubrk_next(breaks.get()))
        edges.push_back(static_cast<std::size_t>(at));
    return edges;
}

bool IsEmoji(std::string_view letter) {
    bool isPicture = false, isText = false;
    ForEach(letter, [&](std::size_t, char32_t code) {
        isText |= code == kAsText;
        isPicture |= code == kAsPicture || IsPicture(static_cast<UChar32>(code));
    });
    // One picture character is enough for a joined sequence, but a text selector overrides it: ❤
    // with U+FE0E is no emoji.
    return isPicture && !isText;
}

std::vector<std::uint8_t> BidiLevels(std::string_view text) {
    std::u16string units;
    std::vector<std::size_t> places;  // for each UTF-16 unit, its first byte in the text
    bool isMixed = false;
    ForEach(text, [&](std::size_t at, char32_t code) {
        isMixed |= code >= kFirstToLeft && RunsToLeft(code);
        if (code > 0xffff) units += U16_LEAD(code);
        units += code > 0xffff ? U16_TRAIL(code) : static_cast<char16_t>(code);
        // Both halves of a surrogate pair get the same offset: "a😀b" gives 0, 1, 1, 5.
        places.resize(units.size(), at);
    });
    if (!isMixed) return {};
    UErrorCode error = U_ZERO_ERROR;
    const std::unique_ptr<UBiDi, Close<ubidi_close>> directions(ubidi_open());
    // The first strong character sets the base direction. In a text that starts with Hebrew,
    // Hebrew has level 1 and Latin words level 2.
    ubidi_setPara(directions.get(), units.data(), static_cast<int>(units.size()), UBIDI_DEFAULT_LTR, nullptr,
                  &error);
    const UBiDiLevel* found = ubidi_getLevels(directions.get(), &error);
    if (U_FAILURE(error)) return {};
    std::vector<std::uint8_t> levels(text.size());
    for (std::size_t unit = 0; unit < units.size(); ++unit) {
        // The first half of a surrogate pair covers no bytes and the second covers all four: in
        // "a😀b" these are 1 to 1 and 1 to 5.
        const std::size_t end = unit + 1 < units.size() ? places[unit + 1] : text.size();
        std::fill(levels.begin() + places[unit], levels.begin() + end, found[unit]);
    }
    return levels;
}

std::vector<int> VisualOrder(std::span<const std::uint8_t> levels) {
    std::vector<int> order(levels.size());
    // Entry i is the index of the item shown at place i: levels 0, 1, 1, 0 give 0, 2, 1, 3.
    ubidi_reorderVisual(levels.data(), static_cast<int>(levels.size()), order.data());
    return order;
}

}  // namespace Graphemes
