/*
 * Splits, escapes and parses UTF-8 text, working on its bytes. StringToList is the base of the
 * query, version and number functions: they cut the text with it and then examine the pieces.
 * Query values are escaped on the way out and decoded on the way in, but names pass through
 * unchanged. The functions share no state, and malformed input is skipped or kept as it is.
 */
#include "core/storage/string_utility.h"

#include "platform/parse_number.h"

namespace {

constexpr std::string_view kPlainMarks = "-._~";  // needn't be escaped in URLs

// In UTF-8, the second and later bytes of a character have the form 10xxxxxx, so any other byte
// starts a new one.
bool BeginsCharacter(char byte) { return (byte & 0xC0) != 0x80; }

}  // namespace

namespace StringUtility {

std::string PercentDecode(std::string_view text) {
    std::string decoded;
    for (std::size_t i = 0; i < text.size(); ++i) {
        // At the last byte, i + 1 equals the size, which substr still accepts: it returns an empty
        // text. A "%" without two hex digits after it is therefore copied as it is.
        const std::string_view digits = text.substr(i + 1, 2);
        const auto byte =
            text[i] == '%' && digits.size() == 2 ? ParseNumber<unsigned char>(digits, 16) : std::nullopt;
        decoded += byte ? static_cast<char>(*byte) : text[i];
        if (byte) i += 2;
    }
    return decoded;
}

std::string PercentEncode(std::string_view text) {
    std::string encoded;
    for (const char byte : text) {
        const bool isPlain =
            std::isalnum(static_cast<unsigned char>(byte)) || kPlainMarks.find(byte) != kPlainMarks.npos;
        encoded += isPlain ? std::string(1, byte) : fmt::format("%{:02X}", static_cast<unsigned char>(byte));
    }
    return encoded;
}

Query ParseQueryString(std::string_view query) {
    // If the text has nothing but question marks, the search returns npos, and the minimum then
    // removes the whole text.
    query.remove_prefix(std::min(query.find_first_not_of('?'), query.size()));
    Query values;
    for (const std::string& piece : StringToList(query, "&")) {
        // Splits before decoding, so that an escaped "&" or "=" stays part of its value. "a="
        // gives an empty value, while "a" and "=1" are skipped.
        const std::vector<std::string> parts = StringToList(piece, "=");
        if (parts.size() < 2 || parts[0].empty()) continue;
        const bool isNew = std::ranges::find(values, parts[0], &Query::value_type::first) == values.end();
        if (isNew) values.emplace_back(parts[0], PercentDecode(parts[1]));
    }
    return values;
}

std::string ToQueryString(const Query& query) {
    std::string text;
    for (const auto& [name, value] : query)
        text += fmt::format("{}{}={}", text.empty() ? "?" : "&", name, PercentEncode(value));
    return text.empty() ? "?" : text;
}

int ToIntSeparateVersion(std::string_view version) {
    std::vector<std::string> parts = StringToList(version, ".");
    // Missing parts become empty texts and count as 0: "1.2" gives 1002000. Each part is limited
    // to 999 so that it can't spill into the next one; the largest result, 999999999, fits into an
    // int.
    parts.resize(3);
    int number = 0;
    for (const std::string& part : parts)
        number = number * 1000 + std::clamp(ParseNumber<int>(part).value_or(0), 0, 999);
    return number;
}

bool IsNumeric(std::string_view text) {
    std::string digits;
    for (const std::string& piece : StringToList(text, ", ")) digits += piece;
    for (const std::string_view decoration : {"+", "¥", "￥"}) {
        // Each sign is removed at most once, in this order, and by its size in bytes, because the
        // yen signs take more than one.
        if (digits.starts_with(decoration)) digits.erase(0, decoration.size());
    }
    return digits.find_first_not_of("0123456789.eE+-") == digits.npos &&
           ParseNumber<double>(digits).has_value();
}

std::vector<std::string> StringToList(std::string_view text, std::string_view delimiters) {
    std::vector<std::string> pieces;
    while (true) {
        const std::size_t end = text.find_first_of(delimiters);
        pieces.emplace_back(text.substr(0, end));
        // The last piece runs to the end of the text, so an empty text gives one empty piece, not
        // an empty list.
        if (end == text.npos) return pieces;
        text.remove_prefix(end + 1);
    }
}

std::size_t CharacterCount(std::string_view text) {
    return static_cast<std::size_t>(std::ranges::count_if(text, BeginsCharacter));
}

std::vector<std::string> SubstringAtCount(std::string_view text, std::size_t count) {
    std::vector<std::string> pieces;
    std::size_t characters = 0;
    for (const char byte : text) {
        // Starts a piece at characters 0, count, 2 * count and so on: "abcde" with 2 gives "ab",
        // "cd" and "e". `count` must not be 0, because it is a divisor.
        if (BeginsCharacter(byte) && characters++ % count == 0) pieces.emplace_back();
        if (!pieces.empty()) pieces.back() += byte;
    }
    return pieces;
}

}  // namespace StringUtility
