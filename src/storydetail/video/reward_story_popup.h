// The popup that opens a chapter for the rest of the day if the reader watches a video.
#pragma once

#include "interfaces/storyflow.h"
#include "platform/ui/ui.h"
#include "shared/story/story_action.h"

class RewardStoryPopup : public Component {
public:
    // Call it after opening the popup: loads the name of what the video opens, and offers the video.
    void ShowPopupRewardReleaseItemTypeStory(const StoryTap::WatchVideo& video, const StoryVisit& visit);

    void OnPlayRewardButton();

private:
    Task<> ShowTask();
    void ShowArea(const char* name, const std::string& text);  // shows this part of the popup
    Task<> RegistRewardStory();  // reports the watched video, then starts the chapter
    void StartStory();
    void ShowFailure();  // tells the reader that there is no video

    StoryTap::WatchVideo video_;
    StoryVisit visit_;
    bool isWatched_ = false;
};
