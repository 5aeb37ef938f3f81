/*
 * Copies texts and pictures without their children, and finds the choices among the children of a
 * question.
 */
#include "story/model/units/articles.h"

namespace ScriptEngine {

std::shared_ptr<ArticleText> ArticleText::CloneShallow() const {
    auto copy = std::make_shared<ArticleText>();
    // Units, Group and NeedShallow aren't copied, so the copy has their defaults.
    copy->Speaker = Speaker;
    copy->Message = Message;
    return copy;
}

std::shared_ptr<ArticleImage> ArticleImage::CloneShallow() const {
    auto copy = std::make_shared<ArticleImage>();
    copy->Url = Url;
    copy->Name = Name;
    return copy;
}

bool ArticleSelector::HasChoices() const {
    return std::any_of(Units.begin(), Units.end(),
                       [](const auto& unit) { return unit->template Is<ArticleChoice>(); });
}

std::shared_ptr<ArticleChoice> ArticleSelector::GetChoice(int index) const {
    if (index < 0 || static_cast<std::size_t>(index) >= Units.size()) return nullptr;
    const auto& unit = Units[static_cast<std::size_t>(index)];
    // The index counts all children: if a unit of another kind is at 0, the first choice is at 1.
    return unit->Is<ArticleChoice>() ? std::static_pointer_cast<ArticleChoice>(unit) : nullptr;
}

}  // namespace ScriptEngine
