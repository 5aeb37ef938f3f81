#include "story/engine/views/text_cells.h"

#include "story/model/utf.h"

namespace ScriptEngine {
namespace {

constexpr std::string_view FILLER = "\u200B";

std::size_t LengthOf(char first) {
    const auto byte = static_cast<unsigned char>(first);
    return byte < 0x80 ? 1 : byte < 0xE0 ? 2 : byte < 0xF0 ? 3 : 4;
}

}  // namespace

std::vector<std::string> CellsOf(std::string_view message) {
    const std::string text = ValidUtf8(message);
    std::vector<std::string> cells;
    for (std::size_t at = 0; at < text.size();) {
        const std::size_t length = LengthOf(text[at]);
        const std::string letter = text.substr(at, length);
        cells.push_back(letter == FILLER ? "" : letter);
        if (length == 4) cells.emplace_back();
        at += length;
    }
    return cells;
}

}  // namespace ScriptEngine
