/*
 * Creates the tag buttons from a template and keeps them with their tags' ids, by which ShowChosen
 * marks them, so new buttons need another ShowChosen after LineUp.
 */
#include "search/screen/tag_list_container.h"

#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/controls/label_button.h"

namespace SearchTop {

void TagListContainer::LineUp(const Tags& tags) {
    for (const auto& [id, button] : buttons_) button->DestroyNow();
    buttons_.clear();
    for (const SearchTagDto::Tag& tag : tags) {
        Object& button = *Host().First<Template>()->Make(&Host());
        button.SetName(tag.name);
        button.Get<LabelButton>()->SetText(tag.name);
        // Copies the tag, since `tags` may be gone when the button is tapped.
        button.Get<Button>()->tap.Add(this, [this, tag] { tapped.Fire(tag); });
        buttons_.emplace_back(tag.m_search_tag_id, &button);
    }
    Get<Flow>()->Reposition();
}

void TagListContainer::ShowChosen(const Tags& chosen) {
    // Also sets the unchosen buttons, which removes old marks.
    for (const auto& [id, button] : buttons_)
        button->Get<LabelButton>()->SetChosen(
            std::ranges::count(chosen, id, &SearchTagDto::Tag::m_search_tag_id) > 0);
}

static const auto type = ComponentType<TagListContainer>("SearchTop.TagListContainer");

}  // namespace SearchTop
