// A story of a series at a glance, over the popup of another one.
#pragma once

#include "storydetail/popup/story_popup.h"

class MainChartStoryPopup : public StoryPopup {
public:
    // `below`: the popup of the root story.
    void ShowStoryDetailPopup(int storyId, int rootStoryId, StoryPopup& below);
    void Redisplay(int gstoryId) override;
    void OnCloseButton() override;

protected:
    const char* EventName() const override { return "StoryDetailSimplePopup"; }
    std::string EventParams() const override;
    const char* Route() const override;
    Task<> ShowLandingPage(std::string page) const override;
    bool HasStars() const override;
    void Arrange(bool isToStart) override;

private:
    int rootGstoryId_ = 0;
    Ref<StoryPopup> below_;
    bool isUpdatePurchased_ = false;  // here: the popup below shows it, too
};
