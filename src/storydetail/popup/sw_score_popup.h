// Says, before an earlier chapter of a story that is kept, that its score won't change.
#pragma once

#include "platform/ui/ui.h"
#include "shared/story/story_action.h"

class SwScorePopup : public Component {
public:
    void ShowSwStoryNotice(const StoryTap::ScoreNotice& chapter) { chapter_ = chapter; }

    void StartStory();
    void OnCloseSwScorePopupp();

private:
    StoryTap::ScoreNotice chapter_;
};
