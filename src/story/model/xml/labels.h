// The labels by which choices find the texts of an XML story: "s2.t5" is text 5 of scenario 2.
#pragma once

#include "story/model/units/articles.h"

namespace ScriptEngine {

inline std::string PrintLabel(int scenario, int text) { return fmt::format("s{}.t{}", scenario, text); }

// What PrintLabel made the label from, none when it didn't.
struct LabelNumbers {
    int scenario;
    int text;
};
std::optional<LabelNumbers> ParseLabel(std::string_view label);

// Appends a piece to the block, labelled with the block's label and the suffix.
std::shared_ptr<ArticlePiece> AddPiece(std::string_view suffix, ArticleBlock& block);

}  // namespace ScriptEngine
