// A new story that one of its characters recommends and, below it, the latest releases.

#include "home/blocks/story_block.h"
#include "home/blocks/story_list_container.h"
#include "home/data/new_tab_dao.h"
#include "home/texts.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "shell/calls/event_log_config.h"
#include "shell/popups/prefab_paths.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"

namespace {

constexpr float kWide = 300, kUpright = 250;  // units; width of the character's picture

std::string CharacterPicture(const HighlyRecommendInfoDto& info, const MGstoryDto& story) {
    // The recommendation's own picture comes first, then the character's from the catalogue. If
    // neither exists, the path is empty.
    if (!info.charaImageFileName.empty()) return info.CharaImageUrl();
    const auto character = MasterDao::MCharaDao()->GetDto(story.charaId);
    return character ? character->ImgUrl() : "";
}

// Fills two independent parts, the recommended story and the list of new ones. Each part decides
// itself whether it has anything to show, and Fill reads the result from the block's objects.
class HighlyRecommendContainer : public StoryBlock {
public:
    Task<> Fill(HomeBlockContent content) override {
        CreateBanner();
        CreateBannerNewStoryList(content.layout);
        // Relies on CreateBanner hiding the panel and on CreateBannerNewStoryList adding
        // "StoryList" only if there are stories. The name must match the one set there.
        const bool isEmpty = !Host().Child("HighlyPanel")->IsShown() && !Host().Child("StoryList");
        if (isEmpty) Host().Destroy();
        Get<Table>()->Reposition();
        co_return;
    }

protected:
    HomeTaps::Route LoggedRoute() const override { return EventLogConfig::ROUTE_HIGHLY_RECOMMEND_CONTAINER; }

private:
    void CreateBanner() {
        Object& panel = *Host().Child("HighlyPanel");
        const auto& info = NewTabData().highlyRecommendInfo;
        // Without a recommendation, id 0 is looked up. The code after the return uses info
        // unchecked, so ListedStory must be false for 0.
        const ListedStory story(info ? info->gstoryId : 0);
        panel.SetShown(bool(story));
        if (!story) return;
        // Runs when the picture is there, because the card's height depends on the picture's
        // proportions.
        const auto fit = [this](Texture& person) { FitCardToPicture(person); };
        FadeInPicture(*panel.Child("Chara/Texture"), CharacterPicture(*info, *story.story),
                      panel.Child("Chara/Loading"), fit);
        const Object& below = *panel.Child("Below");
        LoadPictures(below, story);
        SetShown(below, "NewBand", story.story->newStoryFlag);
        SetText(below, "Story", story.story->name);
        SetTextOrHide(below, "Comment", info->comment);
        SetText(below, "Button/Label", Message::HomeRecommendPopupRead);
        // Wraps the single id in a list to get the kind of entry that OpenOnTap takes; the panel
        // and its button share it.
        const auto entry = EntriesOf(std::vector<int>{info->gstoryId}).front();
        OpenOnTap(panel, entry);
        OpenOnTap(*below.Child("Button"), entry);
    }

    void FitCardToPicture(Texture& person) {
        const Vec2 own = person.GetPicture()->Size();
        // A picture of 800 by 600 becomes 300 by 225, and one of 600 by 800 becomes 250 by 333. A
        // square one counts as wide.
        const float width = own.x >= own.y ? kWide : kUpright;
        person.SetSize({width, std::nearbyint(width * own.y / own.x)});
        const Object& panel = *Host().Child("HighlyPanel");
        auto& ground = *panel.Child("Chara")->Get<Widget>();
        // Must be computed before the ground gets its new height. If the ground was 200 high and
        // the picture is 225, the panel grows by 25 and "Below" moves down by 25. A lower picture
        // gives a negative value and shrinks the panel; the same picture again gives 0.
        const float more = person.Size().y - ground.Size().y;
        ground.SetHeight(person.Size().y);
        panel.Get<Widget>()->SetHeight(panel.Get<Widget>()->Size().y + more);
        Object& below = *panel.Child("Below");
        below.SetPosition(below.Position() - Vec3(0, more, 0));
        // The picture may arrive after Fill has arranged the block, so the tables around the panel
        // need another pass.
        ArrangeTablesAround(panel);
    }

    void CreateBannerNewStoryList(const Json::Shared<MHomeLayoutDto>& layout) {
        std::vector<int> stories;
        for (const StoryInfoDto& story : NewTabData().latestReleaseStoryList)
            stories.push_back(story.gstoryId);
        // Returns before anything is created, so that Fill can tell from the absent child that
        // there is no list.
        if (!HasStories(EntriesOf(stories))) return;
        Object* list = Layout::Load(CairnConfig::PREFAB_HOME_LAYOUT_STORY_LIST)->Instantiate(&Host());
        list->SetName("StoryList");
        const auto& choices = NewTabData().mHomeScenarioChoiceBannerDao;
        auto* block = list->Get<StoryListContainer>();
        // This list isn't filled through Fill, so it receives this block's layout here, before its
        // stories.
        block->SetLayoutData(layout);
        block->SetHomeBannerNewStory(stories, choices ? choices->GetDtoList() : MHomeLayoutBannerDao::List());
    }
};

const auto type = ComponentType<HighlyRecommendContainer>("HighlyRecommendContainer");

}  // namespace
