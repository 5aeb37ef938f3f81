/*
 * Builds the banner from the catalogue's story and a copy of the layout.
 */
#include "shared/story/recommended_story.h"

#include "platform/scene/layout.h"
#include "shared/story/story_row.h"
#include "shell/popups/prefab_paths.h"
#include "shell/widgets/fill.h"

Object* MakeRecommendedStory(Object& parent, int gstoryId) {
    const ListedStory story(gstoryId);
    // Checked before the layout is created, so a missing story or title leaves `parent` unchanged.
    if (!story) return nullptr;
    Object* banner = Layout::Load(CairnConfig::PREFAB_HOME_SEARCH_RECOMMEND_STORY)->Instantiate(&parent);
    banner->SetName(std::to_string(gstoryId));
    SetText(*banner, "Text", story.story->name);
    LoadPictures(*banner, story);
    return banner;
}
