/*
 * Swaps the blocks of the new tab for a list of stories that pass a filter by title and purchase,
 * and brings the blocks back when no filter is set. Each change of the filter removes the last
 * result, shows or hides the blocks, then gathers the story ids from the tab's data and checks
 * them against the master data. What passes becomes a story list; if nothing passes, a label takes
 * its place.
 */
#include "home/screen/tabs/new_tab_controller.h"

#include "home/blocks/story_list_container.h"
#include "home/data/new_tab_dao.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "shell/popups/prefab_paths.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

namespace {

constexpr char kEmptyLabel[] = "Prefabs/Scene/Home/Layout/EmptyLabel";

// All stories of the tab: the recommended story, the latest releases, then the stories of past months. May
// contain a story twice.
std::vector<int> AllStories() {
    const NewTabDao& data = NewTabData();
    std::vector<int> stories;
    const auto add = [&stories](const StoryInfoDto& story) { stories.push_back(story.gstoryId); };
    // An id of 0 counts as no recommendation.
    if (data.highlyRecommendInfo && data.highlyRecommendInfo->gstoryId != 0)
        stories.push_back(data.highlyRecommendInfo->gstoryId);
    std::ranges::for_each(data.latestReleaseStoryList, add);
    for (const auto& month : data.pastReleaseStoryInfoList) std::ranges::for_each(month.gstoryList, add);
    return stories;
}

// A story missing from the master data fails even without chosen titles, as its title can't be
// looked up.
bool CheckFilter(const std::vector<int>& titleIds, bool isOnlyNew, int gstoryId) {
    const auto story = MasterDao::MGstoryDao()->GetDto(gstoryId);
    if (!story || (isOnlyNew && User().isGstoryPurchase(gstoryId))) return false;
    if (titleIds.empty()) return true;
    return MasterDao::MTitleDao()->GetDto(story->titleId) && std::ranges::count(titleIds, story->titleId) > 0;
}

}  // namespace

bool NewTabController::HasStories() { return !AllStories().empty(); }

void NewTabController::SetLayoutWithTitleFilter(const std::vector<int>& titleIds, bool isOnlyNew) {
    // The old result goes first, so that two results never share the page.
    if (filteredList_) filteredList_->DestroyNow();
    const bool isFiltered = isOnlyNew || !titleIds.empty();
    Get<HomeTabContainer>()->ShowBlocks(!isFiltered);
    if (!isFiltered) return;
    std::vector<int> chosen;
    // Keeps the first place of a repeated story: 5, 8, 5 becomes 5, 8.
    for (const int story : AllStories())
        if (std::ranges::count(chosen, story) == 0 && CheckFilter(titleIds, isOnlyNew, story))
            chosen.push_back(story);
    ShowStories(chosen);
}

void NewTabController::ShowStories(const std::vector<int>& stories) {
    const bool isEmpty = stories.empty();
    filteredList_ = Layout::Load(isEmpty ? kEmptyLabel : CairnConfig::PREFAB_HOME_LAYOUT_STORY_LIST)
                        ->Instantiate(&Host());
    filteredList_->SetName(isEmpty ? "EmptyLabel" : "titleFilterResult");
    if (isEmpty) return;
    const auto& choices = NewTabData().mHomeScenarioChoiceBannerDao;
    filteredList_->Get<StoryListContainer>()->SetHomeBannerNewStory(
        stories, choices ? choices->GetDtoList() : MHomeLayoutBannerDao::List());
}

static const auto type = ComponentType<NewTabController>("NewTabController");
