// What a tap on a button for a story does: StoryDetail::Follow.
#pragma once

#include <variant>

namespace StoryTap {

struct Nothing {
    bool operator==(const Nothing&) const = default;
};
struct GoOn {  // where the reader has stopped by then
    bool operator==(const GoOn&) const = default;
};
struct Start {           // a chapter begins
    int scenarioId = 0;  // 0: where the server knows the reader to be
    std::optional<int> chapterStoryType;
    int chapterId = 0;  // 0 where no notice about the score is wanted
    bool operator==(const Start&) const = default;
};
struct Restart {  // ... after a question: what is waited for is lost
    int scenarioId = 0;
    int chapterId = 0;  // 0: the story as a whole
    bool operator==(const Restart&) const = default;
};
struct ReleaseEarly {  // the next chapter, before its time
    int chapterId = 0;
    std::optional<int> chapterStoryType;
    bool operator==(const ReleaseEarly&) const = default;
};
struct Exchange {  // points for a chapter or a set
    int itemId = 0;
    int planScenario = 0;  // that a plan opens instead, where points are short
    bool operator==(const Exchange&) const = default;
};
struct ExchangeStory {  // points for the whole story
    int gstoryId = 0;
    int planScenario = 0;
    bool operator==(const ExchangeStory&) const = default;
};
struct WatchVideo {
    bool isEnabled = false;        // videos open chapters just now
    bool isChapterReward = false;  // ... or always
    int exchangeItemId = 0, scenarioId = 0;
    std::optional<int> chapterStoryType;
    bool operator==(const WatchVideo&) const = default;
};
struct OpenBundle {
    int bundleId = 0;
    bool operator==(const OpenBundle&) const = default;
};
struct OpenWebStory {
    std::string url;
    bool operator==(const OpenWebStory&) const = default;
};

}  // namespace StoryTap

using StoryAction = std::variant<StoryTap::Nothing, StoryTap::GoOn, StoryTap::Start, StoryTap::Restart,
                                 StoryTap::ReleaseEarly, StoryTap::Exchange, StoryTap::ExchangeStory,
                                 StoryTap::WatchVideo, StoryTap::OpenBundle, StoryTap::OpenWebStory>;

inline bool DoesSomething(const StoryAction& action) {
    return !std::holds_alternative<StoryTap::Nothing>(action);
}
