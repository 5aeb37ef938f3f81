// Stories' covers, three in a row. Some kinds have a text below each cover.

#include "home/blocks/story_block.h"
#include "home/data/home_free_layout_dao.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "shell/tutorial/end_help_popup.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"

namespace {

using enum E_HomeLayoutType;

constexpr std::size_t kPickedUp = 3, MAX_STORY_COUNT = 9;
constexpr float kGap = 12;  // units between the covers

struct Covers {
    // The list that Fill goes through in order. Entries whose story isn't listed are still in it.
    MHomeLayoutBannerDao::List entries;
    // The number of cells at which Fill stops, however many entries are left.
    std::size_t most = 0;
    const char* shape = "JacketBase";
};

// Chooses the source by layout type. Two types read lists of their own and use a template without
// a text. All others take the entries that came with the content, and their limit is the length of
// that list, so nothing is cut off. They also keep the default shape.
Covers CoversOf(const HomeBlockContent& content) {
    const auto list = [](const std::shared_ptr<MHomeLayoutBannerDao>& stories) {
        // A missing list counts as an empty one, so Fill then shows only the header.
        return stories ? stories->GetDtoList() : MHomeLayoutBannerDao::List();
    };
    switch (content.layout->homeLayoutType) {
        case jacketSwPickUp:
            return {list(HomeFreeData().mFreeSwPickUpDao), kPickedUp, "NoLabelBase"};
        case jacketSw:
            return {list(HomeFreeData().mFreeSwDao), MAX_STORY_COUNT, "NoLabelBase"};
        default:
            return {content.entries, content.entries.size()};
    }
}

class JacketLayoutContainer : public StoryBlock {
public:
    Task<> Fill(HomeBlockContent content) override {
        const Covers covers = CoversOf(content);
        headerLabel = content.layout->displayLabel;
        FillHeader(Host(), *content.layout);
        const bool isPickUp = content.layout->homeLayoutType == jacketSwPickUp;
        if (isPickUp && !covers.entries.empty()) SetShown(Host(), "ContentHeader", false);
        SetShown(Host(), "HelpButton", content.layout->homeLayoutType == jacketSw);
        Grid& grid = *Host().First<Grid>();
        for (const auto& entry : covers.entries) {
            // The limit counts cells, not entries, so a story that isn't listed takes no place.
            // With 10 entries and a limit of 9, the tenth still gets a cell if an earlier one was
            // skipped.
            if (grid.Host().ChildCount() == covers.most) break;
            if (const ListedStory story(entry->gstoryId); story) SetThumbnail(covers.shape, entry, story);
        }
        if (grid.Host().ChildCount() == 0) {
            ShowHeaderOnly(Host());
            co_return;
        }
        // The size is taken from the first cell, so this must stay below the check for an empty
        // grid.
        grid.SetCellSize(grid.Host().Child(std::size_t{0})->Get<Widget>()->Size() + Vec2(kGap));
        grid.Reposition();
        // The link gets the whole content, so it must hold the list that was used here and not the
        // one passed in.
        content.entries = covers.entries;
        // With a limit of 9, the link appears from 10 entries on. Types in the default case have a
        // limit equal to their length and so get no link.
        if (!isPickUp && content.entries.size() > covers.most) ShowMoreLink(Host(), content);
        Get<Table>()->Reposition();
    }

    void OnHelpButton() { EndHelpPopup::Open("help-endings"); }

protected:
    HomeTaps::Route LoggedRoute() const override { return LoggedRouteForTab(); }

private:
    void SetThumbnail(const char* shape, const Json::Shared<MHomeLayoutBannerDto>& entry,
                      const ListedStory& story) {
        Object& grid = Host().First<Grid>()->Host();
        Object& cell = *Host().Child(shape)->Get<Template>()->Make(&grid);
        // The new cell is already counted here, so the names start at "01".
        cell.SetName(fmt::format("{:02}", grid.ChildCount()));
        if (story.story->jacketUrl.empty())
            LoadPictures(cell, story);
        else
            FadeInPicture(*cell.Child("Jacket/Texture"), story.story->JacketUrl(),
                          cell.Child("Jacket/Loading"));
        // Not each template has this label, so it may be null.
        if (const Object* text = cell.Child("Story")) text->Get<Label>()->SetText(story.story->message);
        SetTextOrHide(cell, "Ribbon", FreeUntilText(*entry));
        SetShown(cell, "Reward", entry->rewardFlag == 1);
        OpenOnTap(cell, entry);
    }
};

const auto type = ComponentType<JacketLayoutContainer>("JacketLayoutContainer")
                      .Method("OnHelpButton", &JacketLayoutContainer::OnHelpButton);

}  // namespace
