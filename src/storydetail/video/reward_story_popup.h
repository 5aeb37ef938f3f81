// The popup that opens a chapter for the rest of the day if the reader watches a video.
#pragma once

#include "interfaces/storyflow.h"
#include "platform/ui/ui.h"
#include "shared/story/story_action.h"

class RewardStoryPopup : public Component {
public:
    // Offers a video that opens a chapter, and shows the chapter's name. Call it after opening the popup.
    void ShowPopupRewardReleaseItemTypeStory(const StoryTap::WatchVideo& video, const StoryVisit& visit);

    void OnPlayRewardButton();

private:
    Task<> ShowTask();                                         // loads the name, then offers the video
    void ShowArea(const char* name, const std::string& text);  // shows this part of the popup
    Task<> RegistRewardStory();  // reports the watched video, then starts the chapter
    void StartStory();           // closes the popup and starts the opened chapter
    void ShowFailure();          // tells the reader that there is no video

    StoryTap::WatchVideo video_;  // the video, and the chapter that it opens
    StoryVisit visit_;            // the request that starts the chapter
    bool isReporting_ = false;    // the watched video is being reported to the server
};
