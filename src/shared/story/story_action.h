// Actions for taps on a story's button. StoryDetail::RunAction runs them.
#pragma once

#include <variant>

namespace StoryTap {

struct Nothing {
    bool operator==(const Nothing&) const = default;
};
struct Continue {  // continues where the reader stopped
    bool operator==(const Continue&) const = default;
};
struct Start {                            // starts a chapter
    int scenarioId = 0;                   // 0: continues where the reader stopped, according to the server
    std::optional<int> chapterStoryType;  // text, chat or comic
    int chapterId = 0;  // used to warn readers who have already read this chapter; 0: no warning
    bool operator==(const Start&) const = default;
};
struct Restart {  // asks first, because the reader loses their progress, then starts a chapter
    int scenarioId = 0;
    int chapterId = 0;  // the chapter that the server resets; 0: the whole story
    bool operator==(const Restart&) const = default;
};
struct ReleaseEarly {  // opens the next chapter before its time
    int chapterId = 0;
    std::optional<int> chapterStoryType;
    bool operator==(const ReleaseEarly&) const = default;
};
struct Exchange {  // buys a chapter or a set of chapters with points
    int itemId = 0;
    int planScenarioId = 0;  // a scenario that a monthly plan opens free of charge
    bool operator==(const Exchange&) const = default;
};
struct ExchangeStory {  // buys the whole story with points
    int gstoryId = 0;
    int planScenarioId = 0;
    bool isInPlan = false;  // a monthly plan opens the whole story
    bool operator==(const ExchangeStory&) const = default;
};
struct WatchVideo {                          // opens a chapter after a video
    bool isEnabled = false;                  // the reader can watch a video now
    bool isChapterReward = false;            // reported to the server as a reward for a chapter, not a story
    int exchangeItemId = 0, scenarioId = 0;  // the chapter's item in the shop, and its scenario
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

using StoryAction = std::variant<StoryTap::Nothing, StoryTap::Continue, StoryTap::Start, StoryTap::Restart,
                                 StoryTap::ReleaseEarly, StoryTap::Exchange, StoryTap::ExchangeStory,
                                 StoryTap::WatchVideo, StoryTap::OpenBundle, StoryTap::OpenWebStory>;

inline bool DoesSomething(const StoryAction& action) {
    return !std::holds_alternative<StoryTap::Nothing>(action);
}
