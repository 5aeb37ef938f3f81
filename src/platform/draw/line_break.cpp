#include "platform/draw/line_break.h"

namespace {

constexpr std::u32string_view kNeverFirst =
    U"、。，．・：；？！゛゜ヽヾゝゞ々ー’”）〕］｝〉》」』】｠〙〗»〟‐〜〻‼⁇⁈⁉…‥％℃′″"
    U"ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ,.:;?!)]}%°"
    U"｡､･｣ｰｧｨｩｪｫｬｭｮｯﾞﾟ";
constexpr std::u32string_view kNeverLast = U"‘“（〔［｛〈《「『【｟〘〖«〝￥＄#([{$¥№｢";
constexpr std::u32string_view kTogether = U"…‥―—";  // no line break between two equal ones
constexpr std::u32string_view kPolite = U"おご";    // prefixes of polite words
constexpr std::u32string_view kParticles = U"をにのはがでともへて";

bool Has(std::u32string_view all, char32_t code) { return all.find(code) != all.npos; }

// Whether the character is part of a word that no line break may split, as in English.
bool IsOfWord(char32_t code) { return code < 0x1100 || (code >= 0x2010 && code <= 0x2027); }

bool IsFigure(char32_t code) { return code >= '0' && code <= '9'; }
bool IsKanji(char32_t code) { return code >= 0x4e00 && code < 0xa000; }
bool IsHiragana(char32_t code) { return code >= 0x3041 && code < 0x30a0; }

bool IsMark(char32_t code) {  // an accent or another mark on the character before it
    return (code >= 0x0300 && code < 0x0370) || code == 0x3099 || code == 0x309a || code == 0x200d ||
           (code >= 0xfe00 && code < 0xfe10) || (code >= 0x1f3fb && code <= 0x1f3ff);
}

}  // namespace

namespace LineBreak {

Character ReadCharacter(std::string_view text, std::size_t at) {
    const auto byte = [&](std::size_t i) -> std::uint32_t {
        return at + i < text.size() ? static_cast<unsigned char>(text[at + i]) : 0;
    };
    const std::uint32_t first = byte(0);
    const std::size_t length = first < 0xc0 ? 1 : first < 0xe0 ? 2 : first < 0xf0 ? 3 : 4;
    char32_t code = length == 1 ? first : first & (0x7f >> length);
    for (std::size_t i = 1; i < length; ++i) {
        if ((byte(i) & 0xc0) != 0x80) return {first, 1};
        code = code << 6 | (byte(i) & 0x3f);
    }
    return {code, length};
}

bool IsAllowed(char32_t before, char32_t after) {
    if (after == ' ' || IsMark(after) || before == 0x200d) return false;
    if (before == ' ' || before == 0x3000) return true;
    if (Has(kNeverFirst, after) || Has(kNeverLast, before)) return false;
    if (before == after && Has(kTogether, before)) return false;
    if (before == '-') return after > '9';                 // before a digit it may be a minus
    if (IsFigure(before) && IsKanji(after)) return false;  // keeps 第2話 and 30分 together
    if (before == U'第' && IsFigure(after)) return false;
    return !IsOfWord(before) || !IsOfWord(after);
}

bool IsBetweenPhrases(char32_t before, char32_t after) {
    const bool isPause = Has(U" 　、。！？", before);
    const bool endsWord = (IsHiragana(before) && !Has(kPolite, before)) || Has(U"」』）", before);
    return isPause || (endsWord && !IsHiragana(after));
}

bool IsPoliteWord(char32_t before, char32_t first, char32_t second) {
    return Has(kParticles, before) && Has(kPolite, first) && IsKanji(second);
}

}  // namespace LineBreak
