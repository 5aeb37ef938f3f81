// The story that a popup shows. If several popups are open, StoryDetailDao::Data() returns the story of the
// one on top.
#pragma once

#include "storydetail/story_detail_dao.h"

class ShownStory {
public:
    ShownStory() = default;
    ShownStory(const ShownStory&) = delete;
    ~ShownStory() { OnClose(); }

    void Show(StoryDetailRef detail);  // sets the popup's story, and puts it on top
    void OnClose();                    // removes the story; call it when the popup closes

    const StoryDetailDao& operator*() const { return *detail_; }

private:
    StoryDetailRef detail_ = std::make_shared<StoryDetailDao>();
};
