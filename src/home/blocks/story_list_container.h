// A list of stories, a card for each: what it tells, how others rate it, and the way into it.
#pragma once

#include "home/blocks/taps.h"
#include "home/screen/layout/home_block.h"
#include "storydetail/rules/row_buttons.h"

class StoryListContainer : public IHomeBanner {
public:
    // As a block of a tab: the first three of its stories, or twenty that open over time.
    Task<> Fill(HomeBlockContent content) override;
    // By itself: all of these stories, without a header.
    void SetHomeBannerNewStory(const std::vector<int>& gstoryList,
                               const MHomeLayoutBannerDao::List& scenarioChoiceList);

private:
    void CreateRow(int position, int gstoryId, const MHomeLayoutBannerDao::List& choices);
    void Finish();
    Task<> LoadCaptions(std::vector<int> stories);
    void Do(const RowButton& button, int gstoryId);
    HomeTaps::Route Route() const;

    std::string headerLabel;  // part of the route to the stories
};
