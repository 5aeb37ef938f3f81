// Stories in two columns: up to six or, inside another block, up to twenty.

#include "home/blocks/captions.h"
#include "home/blocks/story_block.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "shell/widgets/fill.h"

namespace {

using enum E_HomeLayoutType;

constexpr std::size_t kMostCards = 6, kMostBelowOther = 20;
constexpr float kGap = 12;  // units between the cards

bool IsOf(const HomeBlockContent& content, E_HomeLayoutType type) {
    return content.layout->homeLayoutType == type;
}

class Story2BaseContainer : public StoryBlock {
public:
    Task<> Fill(HomeBlockContent content) override {
        // The two types of story2base give the block the limit of six and, further down, the link
        // to more. With any other layout type, twenty cards fit and no link is added.
        const bool isAlone =
            IsOf(content, story2baseLayoutType) || IsOf(content, story2baseWithCaptionLayoutType);
        const std::size_t most = isAlone ? kMostCards : kMostBelowOther;
        headerLabel = content.layout->displayLabel;
        FillHeader(Host(), *content.layout);
        Grid& grid = *Host().First<Grid>();
        for (const auto& entry : content.entries) {
            // The limit counts the cards in the grid, not the entries read, so a story that the
            // catalogue lacks takes no place. With eight entries of which the first two are
            // unknown, a block with room for six shows entries three to eight.
            if (grid.Host().ChildCount() == most) break;
            if (const ListedStory story(entry->gstoryId); story)
                AddCard(entry, story, content.layout->homeLayoutType);
        }
        if (grid.Host().ChildCount() > 0) {
            // The cell takes its size from the first card, so this needs at least one. The index
            // has its type spelled out because a plain 0 could also pass for a null pointer, and
            // Child takes names too.
            const Vec2 card = grid.Host().Child(std::size_t{0})->Get<Widget>()->Size();
            grid.SetCellSize(card + Vec2(kGap));
            grid.Reposition();
        }
        // This compares the entries, not the cards: seven entries of which two are unknown give
        // five cards and still the link.
        if (isAlone && content.entries.size() > most) ShowMoreLink(Host(), content);
        Get<Table>()->Reposition();
        LoadCaptions(*this);
        co_return;
    }

protected:
    HomeTaps::Route LoggedRoute() const override { return LoggedRouteForTab(); }

private:
    void AddCard(const Json::Shared<MHomeLayoutBannerDto>& entry, const ListedStory& story,
                 E_HomeLayoutType layoutType) {
        const bool hasCaption = layoutType != story2baseLayoutType;
        Object& grid = Host().First<Grid>()->Host();
        Object& card = *Host().Child(hasCaption ? "CaptionBase" : "StoryBase")->Get<Template>()->Make(&grid);
        // The new card is already counted here, so the names start at "01".
        card.SetName(fmt::format("{:02}", grid.ChildCount()));
        SetText(card, "Story", story.story->name);
        SetShown(card, "NewBand", story.story->newStoryFlag);
        SetShown(card, "RewardLabel", entry->rewardFlag == 1);
        const std::string end = FreeUntilText(*entry);
        const bool hasDetail = layoutType != allFreeStory;
        // The text from FreeUntilText goes before the story's detail. In an allFreeStory block the
        // detail is left out, so a card without that text passes an empty string.
        SetTextOrHide(card, "DisplayLabel", !end.empty() ? end : hasDetail ? story.story->detail : "");
        LoadPictures(card, story);
        OpenOnTap(card, entry);
        // The rating and "CaptionLabel" are filled only on cards made from "CaptionBase".
        if (!hasCaption) return;
        ShowRating(card, *story.story);
        ShowCaption(*card.Child("CaptionLabel"), entry->gstoryId);
    }
};

const auto type = ComponentType<Story2BaseContainer>("Story2BaseContainer");

}  // namespace
