// The popup that opens a chapter for the rest of the day if the reader watches a video.
#pragma once

#include "interfaces/storyflow.h"
#include "platform/ui/ui.h"
#include "shared/story/story_action.h"

class RewardStoryPopup : public Component {
public:
    // Call it after opening the popup.
    void ShowPopupRewardReleaseItemTypeStory(const StoryTap::WatchVideo& video, const StoryVisit& visit);

    void OnPlayRewardButton();

private:
    Task<> ShowTask();
    void ShowArea(const char* name, const std::string& text);
    Task<> RegistRewardStory();
    void StartStory();
    void ShowFailure();

    StoryTap::WatchVideo video_;
    StoryVisit visit_;
    bool isReporting_ = false;
};
