// The story that a popup shows. Several popups may lie one above the other, each with a story of its own;
// what opens from there asks StoryDetailDao::Data() for the one in front.
#pragma once

#include "storydetail/story_detail_dao.h"

class ShownStory {
public:
    ShownStory() = default;
    ShownStory(const ShownStory&) = delete;
    ~ShownStory() { Leave(); }

    void Show(StoryDetailRef detail);  // and comes to the front
    void Leave();                      // the popup closes: the one below is in front again

    const StoryDetailDao& operator*() const { return *detail_; }

private:
    StoryDetailRef detail_ = std::make_shared<StoryDetailDao>();  // blank, until one has come
};
