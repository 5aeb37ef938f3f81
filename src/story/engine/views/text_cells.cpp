/*
 * Cuts a message at its grapheme boundaries, so that an emoji or a letter with combining marks
 * stays whole in one cell, and turns each filler into an empty string that still takes up a cell.
 */
#include "story/engine/views/text_cells.h"

#include "platform/draw/graphemes.h"
#include "story/model/utf.h"

namespace ScriptEngine {

std::vector<std::string> SplitIntoCells(std::string_view message) {
    constexpr std::string_view FILLER = "\u200B";
    const std::string text = ValidUtf8(message);
    const std::vector<std::size_t> edges = Graphemes::Boundaries(text);
    std::vector<std::string> cells;
    for (std::size_t i = 0; i + 1 < edges.size(); ++i) {
        const std::string letter = text.substr(edges[i], edges[i + 1] - edges[i]);
        cells.push_back(letter == FILLER ? "" : letter);
    }
    return cells;
}

}  // namespace ScriptEngine
