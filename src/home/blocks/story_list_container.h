// A list of story cards, each with a description, the rating and buttons to read the story.
#pragma once

#include "home/blocks/story_cards.h"

class StoryListContainer : public IHomeBanner, private StoryCards::Owner {
public:
    // Shows the block's first three stories, or the first twenty in a block of stories whose chapters open
    // over time.
    Task<> Fill(HomeBlockContent content) override;
    // Fills the list with all these stories, and hides the block's header.
    void SetHomeBannerNewStory(const std::vector<int>& gstoryList,
                               const MHomeLayoutBannerDao::List& scenarioChoiceList);

private:
    void ShowPopupStoryDetail(const HomeLayoutBannerItem& card) override;
    HomeTaps::Route LoggedRoute() const override;
    RowButtons ButtonsOf(const MGstoryDto& story) const override;

    StoryCards& Cards();
    void Finish();  // lays out the block, and loads missing captions

    std::string headerLabel_;
};
