// A small popup with a story of a series, over the popup of another story.
#pragma once

#include "storydetail/popup/story_popup.h"

class MainChartStoryPopup : public StoryPopup {
public:
    // Shows the story `storyId`. `below` is the popup behind this one, with the story `rootStoryId`.
    void ShowStoryDetailPopup(int storyId, int rootStoryId, StoryPopup& below);
    void Redisplay(int gstoryId) override;  // shows this story instead
    void OnCloseButton() override;

protected:
    const char* EventName() const override { return "StoryDetailSimplePopup"; }  // name in the event log
    std::string EventParams() const override;                                    // details in the event log
    const char* Route() const override;                       // logged when a story is started from here
    Task<> ShowLandingPage(std::string page) const override;  // shows the page until the reader closes it
    bool HasStars() const override;                           // whether the story's rating is shown
    void Arrange(bool isToStart) override;                    // lays out the popup

private:
    int rootGstoryId_ = 0;  // the story of the popup behind this one
    Ref<StoryPopup> popupBehind_;
    bool mustUpdatePopupBehind_ = false;  // a story was bought, so the popup behind this one must be updated
};
