// The latest releases, in a row that scrolls sideways.

#include "home/blocks/story_container.h"
#include "home/data/new_tab_dao.h"
#include "platform/scene/component_types.h"

namespace Main {
namespace {

class NewReleaseStory : public StoryContainer {
protected:
    MHomeLayoutBannerDao::List Entries(const HomeBlockContent& /*content*/) const override {
        std::vector<int> stories;
        for (const StoryInfoDto& story : NewTabData().latestReleaseStoryList)
            stories.push_back(story.gstoryId);
        return EntriesOf(stories);
    }
    void OnNoStories() override { Host().Destroy(); }
};

const auto type = ComponentType<NewReleaseStory>("Main.NewReleaseStory");

}  // namespace
}  // namespace Main
