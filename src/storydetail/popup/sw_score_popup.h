// Tells the reader, before they read a chapter of their own story again, that the score won't change.
#pragma once

#include "platform/ui/ui.h"
#include "shared/story/story_action.h"

class SwScorePopup : public Component {
public:
    void ShowSwStoryNotice(const StoryTap::Start& chapter) { chapter_ = chapter; }

    void StartStory();
    void OnCloseSwScorePopupp();

private:
    StoryTap::Start chapter_;
};
