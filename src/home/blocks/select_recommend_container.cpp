// Up to three stories picked for this reader, each with a button to read it.

#include "home/blocks/block_parts.h"
#include "home/blocks/captions.h"
#include "home/data/feature_tab_dao.h"
#include "home/seemore/see_more.h"
#include "interfaces/storydetail.h"
#include "interfaces/storyflow.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "shell/calls/event_log_config.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"

namespace Main {
namespace {

constexpr std::size_t kMost = 3;

class SelectRecommendContainer : public IHomeBanner {
public:
    Task<> Fill(HomeBlockContent content) override {
        displayLabel_ = content.layout->displayLabel;
        FillHeader(Host(), *content.layout);
        const std::vector<int>& stories = FeatureTabData().selectRecommend;
        Grid& grid = *Host().First<Grid>();
        for (const int id : stories) {
            // Counts cells, so a story that isn't listed leaves its place to the next one.
            if (grid.Host().ChildCount() == kMost) break;
            if (const ListedStory story(id); story) SetThumbnail(story);
        }
        if (grid.Host().ChildCount() == 0) {
            // Unlike a block that keeps its header, this one goes completely if no story can be
            // shown.
            Host().Destroy();
            co_return;
        }
        grid.Reposition();
        // Compares the whole list, including stories that aren't listed: three ids give no link,
        // four do.
        if (stories.size() > kMost) {
            ShowMoreLink(Host(), [id = content.layout->homeLayoutId, label = displayLabel_] {
                // Reads the list again at the tap, so the popup shows what is loaded then. The id
                // and label are copies, because the content is gone by that time.
                SeeMore::ShowSeeMoreRecommendPopup(id, FeatureTabData().selectRecommend, 0, label);
            });
        }
        Get<Table>()->Reposition();
        // Runs last, when each cell has had its ShowCaption call.
        LoadCaptions(*this);
    }

private:
    void SetThumbnail(const ListedStory& story) {
        Object& grid = Host().First<Grid>()->Host();
        Object& cell = *Host().First<Template>()->Make(&grid);
        // The actions below capture this copy, because the story itself lives only for one pass of
        // the loop in Fill.
        const int id = story.story->gstoryId;
        cell.SetName(fmt::format("{:02}", grid.ChildCount()));
        LoadPictures(cell, story);
        ShowCaption(*cell.Child("Story"), id);
        SetText(cell, "Read/Label", Message::Read);
        // Holds the cell by reference, which is enough because it is used only within this call.
        // The actions passed to it live longer and must not capture the cell this way.
        const auto bind = [&cell](const char* name, std::function<void()> action) {
            cell.Child(name)->Get<Button>()->tap.Add(std::move(action));
        };
        bind("Jacket", [id] { StoryDetail::Show(id); });
        // Needs the block itself, since the label is read at the tap. It goes into the route after
        // the tab's name, as "tab=label".
        bind("Read", [this, id] {
            const char* tab = EventLogConfig::ROUTE_STORY_LIST_CONTAINER_FEATURE_TAB;
            StoryFlow::Continue({.gstoryId = id, .route = fmt::format("{}={}", tab, displayLabel_)});
        });
    }

    std::string displayLabel_;
};

const auto type = ComponentType<SelectRecommendContainer>("Main.SelectRecommendContainer");

}  // namespace
}  // namespace Main
