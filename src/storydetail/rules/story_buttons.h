// The two buttons for a whole story: the main button, and a second button for its free chapters or for a
// bundle.
#pragma once

#include "shared/story/story_action.h"
#include "state/master/stories.h"
#include "storydetail/story_detail_dao.h"

struct StoryButton {
    std::string label;
    StoryAction tapAction;
    std::string balloonText;  // text of a balloon next to the button; may be empty
};

struct MainButton : StoryButton {
    int saleBeforePoint = 0;  // price before the sale; 0 without a sale
    int salePoint = 0;
};

// Facts about the story that aren't in the server's reply.
struct StoryFacts {
    const MGstoryDto& story;
    bool hasTicket = false;            // the reader has a ticket for the whole story
    int continueChapterStoryType = 0;  // type of the chapter where the reader stopped: 1 is a chat, 2 a comic
    bool showsChapters = true;         // the popup has a list of chapters
};

// The main button. Nothing if the story has none.
std::optional<MainButton> MakeMainButton(const StoryDetailDao& detail, const StoryFacts& facts);
// The second button, for free chapters or for a bundle. Nothing if the story has none.
std::optional<StoryButton> MakeReadButton(const StoryDetailDao& detail, const StoryFacts& facts);

// Tells how long the reader must wait for the next chapter, or that it is open now. Empty if the story has no
// waiting time for this reader.
std::string RemainingText(const StoryDetailDao& detail, std::chrono::seconds left);
