// What the views of choices share.
#pragma once

#include "platform/ui/button.h"
#include "platform/ui/tween.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

inline constexpr float CHOICE_FADE = 0.2f;  // seconds in which a choice appears

// The number behind the button that is being tapped: "choice_2" is number 2.
std::optional<std::size_t> NumberOfPressed();

// Where a choice stands among all children of its selector, which is how stories number them.
int IndexOf(const ArticleSelector& selector, const std::shared_ptr<ArticleChoice>& choice);

}  // namespace ScriptEngine
