// Tells the reader that reading a chapter again won't change the score, as they own the story. In names, "Sw"
// stands for stories whose chapters open over time.
#pragma once

#include "platform/ui/ui.h"
#include "shared/story/story_action.h"

class SwScorePopup : public Component {
public:
    // Sets the chapter that the popup starts if the reader agrees. Call it after opening the popup.
    void ShowSwStoryNotice(const StoryTap::Start& chapter) { chapter_ = chapter; }

    void StartStory();
    void OnCloseSwScorePopupp();

private:
    StoryTap::Start chapter_;
};
