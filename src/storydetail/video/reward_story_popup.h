// Opens a chapter for the rest of the day to readers who watch a video.
#pragma once

#include "platform/ui/ui.h"
#include "shared/story/story_action.h"
#include "shell/scenes/scene_name.h"

class RewardStoryPopup : public Component {
public:
    void ShowPopupRewardReleaseItemTypeStory(const StoryTap::WatchVideo& video, E_PlayMode playMode);

    void OnPlayRewardButton();

private:
    Task<> ShowTask();
    void ShowArea(const char* name, const std::string& text);
    Task<> RegistRewardStory();
    void StartStory();
    void TellThatItFailed();

    StoryTap::WatchVideo video_;
    E_PlayMode storyPlayMode_ = E_PlayMode::normal;
    bool isWatched_ = false;
};
