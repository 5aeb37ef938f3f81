// The stories of past months, with a block for each month.

#include "home/blocks/story_block.h"
#include "home/data/new_tab_dao.h"
#include "home/texts.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"

namespace {

class PastReleaseStoryContainer : public IHomeBanner {
public:
    Task<> Fill(HomeBlockContent content) override {
        // Goes through the months in the order of the list, one block after the other.
        for (const auto& month : NewTabData().pastReleaseStoryInfoList) {
            std::vector<int> stories;
            // Filters the stories before a block is made, so that a month without a listed story
            // gets no header either.
            for (const StoryInfoDto& story : month.gstoryList)
                if (ListedStory(story.gstoryId)) stories.push_back(story.gstoryId);
            if (!stories.empty()) co_await CreateBanner(content, month.releaseMonth, stories);
        }
        if (Host().ChildCount() == 0) Host().Destroy();
        Get<Table>()->Reposition();
    }

private:
    // Creates the block for a month: two columns of stories, as if the server had sent a layout for it.
    Task<> CreateBanner(HomeBlockContent content, int month, std::vector<int> stories) {
        // A copy, because the layout is shared by the blocks of all months and must not change for
        // the others.
        MHomeLayoutDto layout = *content.layout;
        layout.homeLayoutType = E_HomeLayoutType::story2baseLayoutType;
        layout.displayLabel = fmt::format(Message::NewReleaseMonth, month);
        layout.iconImagePath.clear();
        Object* object = Layout::Load("Prefabs/Scene/Home/Layout/Story2Base")->Instantiate(&Host());
        // The block is already a child here, so the first one is named "01".
        object->SetName(fmt::format("{:02}", Host().ChildCount()));
        auto* block = object->Get<IHomeBanner>();
        // The block keeps the layout from the server, while Fill below gets the changed copy. This
        // line must therefore stay above the one that replaces content.layout.
        block->SetLayoutData(content.layout);
        content.layout = std::make_shared<const MHomeLayoutDto>(std::move(layout));
        content.entries = EntriesOf(stories);
        co_await block->Fill(std::move(content));
    }
};

const auto type = ComponentType<PastReleaseStoryContainer>("PastReleaseStoryContainer");

}  // namespace
