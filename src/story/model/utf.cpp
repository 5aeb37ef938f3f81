/*
 * Decodes UTF-8 one character at a time with First, on which the public functions build. First
 * reports a length of at least 1 even for invalid bytes, so the loops that advance by it always
 * end.
 */
#include "story/model/utf.h"

namespace ScriptEngine {
namespace {

constexpr char32_t REPLACEMENT = 0xFFFD;
constexpr std::string_view REPLACEMENT_BYTES = "\xEF\xBF\xBD";

std::uint8_t ByteAt(std::string_view text, std::size_t index) {
    return static_cast<std::uint8_t>(text[index]);
}

struct Character {
    char32_t code;
    std::size_t length;  // in bytes
};

// The first character of `text`, which must not be empty. An invalid byte gives U+FFFD with length 1.
Character First(std::string_view text) {
    const std::uint8_t lead = ByteAt(text, 0);
    if (lead < 0x80) return {lead, 1};
    // Bytes from 0x80 to 0xC1 also get 2 here. The next line rejects them, because they can't
    // start a valid character.
    const std::size_t length = lead >= 0xF0 ? 4 : lead >= 0xE0 ? 3 : 2;
    if (lead < 0xC2 || lead > 0xF4 || text.size() < length) return {REPLACEMENT, 1};
    // The mask keeps the lead byte's payload bits. For E3 81 82 it is 0x0F, which gives 3; the
    // loop then makes 0xC1 and finally 0x3042.
    char32_t code = lead & (0x7F >> length);
    for (std::size_t index = 1; index < length; ++index) {
        if ((ByteAt(text, index) & 0xC0) != 0x80) return {REPLACEMENT, 1};
        code = code << 6 | (ByteAt(text, index) & 0x3F);
    }
    // The smallest code that needs each length, indexed by the length. It rejects overlong forms:
    // E0 80 80 decodes to 0, which is below 0x800.
    constexpr std::array<char32_t, 5> SMALLEST{0, 0, 0x80, 0x800, 0x10000};
    const bool surrogate = code >= 0xD800 && code < 0xE000;
    if (code < SMALLEST[length] || code > 0x10FFFF || surrogate) return {REPLACEMENT, 1};
    return {code, length};
}

bool IsSpace(char32_t code) {
    return code == ' ' || (code >= 0x09 && code <= 0x0D) || code == 0x85 || code == 0xA0 || code == 0x1680 ||
           (code >= 0x2000 && code <= 0x200A) || code == 0x2028 || code == 0x2029 || code == 0x202F ||
           code == 0x205F || code == 0x3000;
}

}  // namespace

std::string ValidUtf8(std::string_view bytes) {
    std::string text;
    std::size_t copied = 0;
    std::size_t place = 0;
    while (place < bytes.size()) {
        const Character character = First(bytes.substr(place));
        // A genuine U+FFFD in the text has length 3, so the length tells it apart from an invalid
        // byte.
        if (character.code == REPLACEMENT && character.length == 1) {
            text += bytes.substr(copied, place - copied);
            text += REPLACEMENT_BYTES;
            copied = place + 1;
        }
        place += character.length;
    }
    return text.append(bytes.substr(copied));
}

std::size_t Utf16Length(std::string_view text) {
    std::size_t length = 0;
    while (!text.empty()) {
        const Character character = First(text);
        // Codes above 0xFFFF take a surrogate pair in UTF-16, so U+1F600 counts as 2. An invalid
        // byte counts as 1, like the U+FFFD that ValidUtf8 puts in its place.
        length += character.code > 0xFFFF ? 2 : 1;
        text.remove_prefix(character.length);
    }
    return length;
}

std::string_view Trim(std::string_view text) {
    while (!text.empty() && IsSpace(First(text).code)) text.remove_prefix(First(text).length);
    while (!text.empty()) {
        // Steps back over continuation bytes to the start of the last character: for the wide
        // space E3 80 80, from the second 80 to E3.
        std::size_t last = text.size() - 1;
        while (last > 0 && (ByteAt(text, last) & 0xC0) == 0x80) --last;
        if (!IsSpace(First(text.substr(last)).code)) break;
        text = text.substr(0, last);
    }
    return text;
}

}  // namespace ScriptEngine
