#include "storydetail/data/shown_story.h"

namespace {
RunState<std::vector<StoryDetailRef>> shown;  // the stories of the open popups; the last popup is on top
}

const StoryDetailDao& StoryDetailDao::Data() {
    static const StoryDetailDao blank;
    return shown->empty() ? blank : *shown->back();
}

void ShownStory::Show(StoryDetailRef detail) {
    OnClose();
    detail_ = std::move(detail);
    shown->push_back(detail_);
}

void ShownStory::OnClose() { std::erase(*shown, detail_); }
