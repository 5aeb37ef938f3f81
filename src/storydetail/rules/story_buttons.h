// The two buttons for the story as a whole: the main one, and the one that reads what is free.
#pragma once

#include "shared/story/story_action.h"
#include "state/master/stories.h"
#include "storydetail/story_detail_dao.h"

struct StoryButton {
    std::string label;
    StoryAction tap;
    std::string balloon;  // a call-out beside it
};

struct MainButton : StoryButton {
    int saleBeforePoint = 0;  // 0 without a sale
    int salePoint = 0;
};

// What the app knows of the story besides the server's answer.
struct StoryFacts {
    const MGstoryDto& story;
    bool hasTicket = false;            // for all of it
    int continueChapterStoryType = 0;  // of the chapter where the reader stopped
    bool showsChapters = true;         // below the buttons: with a ticket these begin at the first one
};

// None where the story has no such button.
std::optional<MainButton> DescribeMainButton(const StoryDetailDao& detail, const StoryFacts& facts);
std::optional<StoryButton> DescribeReadButton(const StoryDetailDao& detail, const StoryFacts& facts);

// That the next chapter still waits, and that so much is left. Empty where it doesn't.
std::string RemainingText(const StoryDetailDao& detail, std::chrono::seconds left);
