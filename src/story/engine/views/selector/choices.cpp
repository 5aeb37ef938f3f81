/*
 * Finds which choice a tapped button stands for, and where a choice is in its question.
 */
#include "story/engine/views/selector/choices.h"

#include "platform/scene/layout_values.h"

namespace ScriptEngine {

std::optional<std::size_t> PressedChoiceIndex() {
    const Button* button = Button::Current();
    if (!button) return std::nullopt;
    // "choice_2" gives the parts "choice" and "2". A name without an underscore has no second part
    // and gives nullopt.
    const std::vector<std::string_view> parts = LayoutValues::Split(button->Host().Name(), '_');
    std::size_t number = 0;
    if (parts.size() < 2 || !LayoutValues::Read(parts[1], button->Host(), number)) return std::nullopt;
    return number;
}

int IndexOf(const ArticleSelector& selector, const std::shared_ptr<ArticleChoice>& choice) {
    // Compares pointers, so an equal copy isn't found.
    const auto found = std::ranges::find(selector.Units, choice);
    return found == selector.Units.end() ? -1 : static_cast<int>(found - selector.Units.begin());
}

}  // namespace ScriptEngine
