/*
 * Adds a banner with the name and jacket of a recommended story to the parent, and returns it.
 */
#include "search/recommended_story.h"

#include "core/net/cairn_config.h"
#include "platform/scene/layout.h"
#include "search/jacket.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"

Object* MakeRecommendedStory(Object& parent, int gstoryId) {
    const auto story = MasterDao::MGstoryDao()->GetDto(gstoryId);
    const auto title = story ? MasterDao::MTitleDao()->GetDto(story->titleId) : nullptr;
    // Checked before the layout is instantiated, so a story or title that the catalogue lacks
    // leaves the parent unchanged.
    if (!title) return nullptr;
    Object* banner = Layout::Load(CairnConfig::PREFAB_HOME_SEARCH_RECOMMEND_STORY)->Instantiate(&parent);
    banner->SetName(std::to_string(gstoryId));
    SetText(*banner, "Text", story->name);
    ShowJacket(*banner->Child("Jacket"), story->ImgUrl(), title->ImgUrl(), title->bgColor1);
    return banner;
}
