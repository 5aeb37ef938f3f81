#include "core/net/encrypt_utility.h"

#include <bit>

namespace {

// The server's web pages use the same alphabet.
constexpr std::string_view text_table = "9dP1X7YxO-8npRL_AgiWsJvqCDt0HSwjZfhFbmVuMNycle4I6EzaBKkU3G52orQT";
constexpr int kKeys = 10;
constexpr int kMaxUnknownInARow = 10;  // characters outside the alphabet

using CodeTable = std::array<unsigned, 64>;  // the six bits that each character stands for

// Key 0 leaves the table in order. Key k swaps two neighbours in every k + 1 entries.
CodeTable MakeCodeTable(int key) {
    CodeTable table;
    for (unsigned i = 0; i < table.size(); ++i) table[i] = i;
    for (std::size_t i = key; key > 0 && i < table.size(); i += key + 1) std::swap(table[i - 1], table[i]);
    return table;
}

std::string EncodeWith(int key, std::string_view text) {
    if (text.empty()) return {};
    const CodeTable table = MakeCodeTable(key);
    std::string code = fmt::format("{}{}", key, text.size() * 8 % 6 / 2);
    unsigned bits = 0;
    int count = 0;
    const auto write = [&](unsigned six) {
        code += text_table[std::find(table.begin(), table.end(), six) - table.begin()];
    };
    for (const unsigned char byte : text) {
        bits = (bits << 8 | byte) & 0xFFFF;
        for (count += 8; count >= 6; count -= 6) write(bits >> (count - 6) & 63);
    }
    if (count > 0) write(bits << (6 - count) & 63);
    return code;
}

unsigned CodeOfLastCharacter(std::string_view text) {
    unsigned code = 0;
    for (const unsigned char byte : text) {
        // In UTF-8, a byte tells its role by the number of ones at its beginning. 0: the character has one
        // byte. 1: the character continues. 2 or more: a character with this many bytes begins.
        const int ones = std::countl_one(byte);
        code = ones == 1 ? code << 6 | (byte & 0x3F) : byte & 0xFF >> (ones + 1);
    }
    return code;
}

}  // namespace

namespace EncryptUtility {

std::string Encode(std::string_view text) {
    const auto now = std::chrono::steady_clock::now().time_since_epoch();
    const auto milliseconds = std::chrono::duration_cast<std::chrono::milliseconds>(now).count();
    return EncodeWith(static_cast<int>(milliseconds % kKeys), text);
}

std::string ConstantEncode(std::string_view text) {
    return EncodeWith(static_cast<int>(CodeOfLastCharacter(text) % kKeys), text);
}

std::optional<std::string> Decode(std::string_view code) {
    if (code.empty()) return "";
    const int key = code[0] - '0';
    if (key < 0 || key >= kKeys) return std::nullopt;
    const CodeTable table = MakeCodeTable(key);
    std::string text;
    unsigned bits = 0;
    int count = 0, unknownInARow = 0;
    for (std::size_t i = 2; i < code.size(); ++i) {
        if (static_cast<unsigned char>(code[i]) > 127) return std::nullopt;
        const std::size_t place = text_table.find(code[i]);
        if (place == std::string_view::npos) {
            if (++unknownInARow > kMaxUnknownInARow) return std::nullopt;
            continue;
        }
        unknownInARow = 0;
        bits = (bits << 6 | table[place]) & 0xFFFF;
        count += 6;
        if (count < 8) continue;
        count -= 8;
        text += static_cast<char>(bits >> count & 0xFF);
    }
    return text;
}

}  // namespace EncryptUtility
