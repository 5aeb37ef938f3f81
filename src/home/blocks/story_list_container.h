// A list of stories, a card for each: what it tells, how others rate it, and the way into it.
#pragma once

#include "home/blocks/story_cards.h"

class StoryListContainer : public IHomeBanner, private StoryCards::Owner {
public:
    // As a block of a tab: the first three of its stories, or twenty that open over time.
    Task<> Fill(HomeBlockContent content) override;
    // By itself: all of these stories, without a header.
    void SetHomeBannerNewStory(const std::vector<int>& gstoryList,
                               const MHomeLayoutBannerDao::List& scenarioChoiceList);

private:
    void ShowPopupStoryDetail(const HomeLayoutBannerItem& card) override;
    HomeTaps::Route Route() const override;
    RowButtons Describe(const MGstoryDto& story) const override;

    StoryCards& Cards();
    void Finish();

    std::string headerLabel_;  // part of the route to the stories
};
