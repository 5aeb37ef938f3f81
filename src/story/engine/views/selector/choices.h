// Helpers for the views that show choices.
#pragma once

#include "platform/ui/button.h"
#include "platform/ui/tween.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

inline constexpr float CHOICE_FADE = 0.2f;  // seconds

// The number in the name of the button that is being tapped: 2 for "choice_2".
std::optional<std::size_t> PressedChoiceIndex();

// The index of a choice among all children of its question, or -1. Player::SelectChoice takes this index.
int IndexOf(const ArticleSelector& selector, const std::shared_ptr<ArticleChoice>& choice);

}  // namespace ScriptEngine
