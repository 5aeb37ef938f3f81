// What the views of choices share.
#pragma once

#include "platform/ui/button.h"
#include "platform/ui/tween.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

inline constexpr float CHOICE_FADE = 0.2f;  // seconds in which a choice appears

// Notices a finger that taps on from before the choices were there: it hasn't read them. After a pause it
// counts again.
class HastyFinger {
public:
    void Watch(const Component& dialog);  // from the dialog's beginning to its end
    void ChoicesAreThere();
    bool IsTappingOn() const { return begun_ < choicesThere_; }

private:
    // The app's time: of a series of taps and of its last one, and when the choices came.
    double begun_ = 0, last_ = -1, choicesThere_ = 0;
};

// The number behind the button that is being tapped: "choice_2" is number 2.
std::optional<std::size_t> NumberOfPressed();

// Where a choice stands among all children of its selector, which is how stories number them.
int IndexOf(const ArticleSelector& selector, const std::shared_ptr<ArticleChoice>& choice);

}  // namespace ScriptEngine
