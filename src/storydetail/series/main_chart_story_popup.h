// A small popup with a story of a series, over the popup of another story.
#pragma once

#include "storydetail/popup/story_popup.h"

class MainChartStoryPopup : public StoryPopup {
public:
    // Shows the story `storyId`. `below` is the popup behind this one, with the story `rootStoryId`.
    void ShowStoryDetailPopup(int storyId, int rootStoryId, StoryPopup& below);
    void Redisplay(int gstoryId) override;
    void OnCloseButton() override;

protected:
    const char* EventName() const override { return "StoryDetailSimplePopup"; }
    std::string EventParams() const override;
    const char* LoggedRoute() const override;
    Task<> ShowLandingPage(std::string page) const override;
    bool HasStars() const override;
    void Arrange(bool scrollToStart) override;

private:
    int rootGstoryId_ = 0;
    Ref<StoryPopup> popupBehind_;
    bool mustUpdatePopupBehind_ = false;
};
