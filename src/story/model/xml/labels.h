// Labels of the texts in an XML story, for choices to refer to: "s2.t5" is text 5 of scenario 2.
#pragma once

#include "story/model/units/articles.h"

namespace ScriptEngine {

inline std::string PrintLabel(int scenario, int text) { return fmt::format("s{}.t{}", scenario, text); }

// The numbers in a label from PrintLabel. ParseLabel returns none for any other label.
struct LabelNumbers {
    int scenario;
    int text;
};
std::optional<LabelNumbers> ParseLabel(std::string_view label);

// Appends a step to the block. Its label is the block's label with the suffix.
std::shared_ptr<ArticlePiece> AddPiece(std::string_view suffix, ArticleBlock& block);

}  // namespace ScriptEngine
