/*
 * Reads label numbers back and adds labelled steps to blocks.
 */
#include "story/model/xml/labels.h"

#include "story/model/units/json_values.h"

namespace ScriptEngine {

std::optional<LabelNumbers> ParseLabel(std::string_view label) {
    const std::size_t middle = label.find(".t");
    if (!label.starts_with('s') || middle == std::string_view::npos) return std::nullopt;
    const auto scenario = ToInt(label.substr(1, middle - 1));
    const auto text = ToInt(label.substr(middle + 2));
    // Printing the numbers again rejects other spellings: "s02.t5" can't pass, because 2 and 5
    // print as "s2.t5".
    if (!scenario || !text || PrintLabel(*scenario, *text) != label) return std::nullopt;
    return LabelNumbers{*scenario, *text};
}

std::shared_ptr<ArticlePiece> AddPiece(std::string_view suffix, ArticleBlock& block) {
    auto piece = std::make_shared<ArticlePiece>();
    piece->Label = fmt::format("{}{}", block.Label.value_or(""), suffix);
    // The block and the caller share the piece, so the caller can still fill it.
    block.UnitsAdd(piece);
    return piece;
}

}  // namespace ScriptEngine
