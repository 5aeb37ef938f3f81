// A list of story cards, each with a description, the rating and buttons to read the story.
#pragma once

#include "home/blocks/story_cards.h"

class StoryListContainer : public IHomeBanner, private StoryCards::Owner {
public:
    // Shows the block's first three stories, or the first twenty in a block of stories whose chapters open
    // over time.
    Task<> Fill(HomeBlockContent content) override;
    // Shows all these stories, without a header.
    void SetHomeBannerNewStory(const std::vector<int>& gstoryList,
                               const MHomeLayoutBannerDao::List& scenarioChoiceList);

private:
    void ShowPopupStoryDetail(const HomeLayoutBannerItem& card) override;
    HomeTaps::Route Route() const override;  // logged when a story is opened
    RowButtons ButtonsOf(const MGstoryDto& story) const override;

    StoryCards& Cards();
    void Finish();  // lays out the block, and loads missing captions

    std::string headerLabel_;  // part of the route that is logged when a story is opened
};
