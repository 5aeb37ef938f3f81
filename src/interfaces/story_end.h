// What to offer the reader after a chapter. The screen that plays the chapter sets everything in one call:
//
//     StoryFlow::End({.offers = {StoryOffer::NextStory}, .nextGstoryId = 102});
//
// The next scene takes the offers one by one. LastEnd() has their details.
#pragma once

#include "core/storage/session_data_key.h"
#include "platform/scene/task.h"

enum class StoryOffer {
    StoreRating,  // of the app. If something more urgent follows, it is offered after the next chapter
    Stars,        // a rating of the story
    Recommendations,
    NextStory,
    Purchase,     // of the story or its next chapter
    FreeStories,  // this and Pages are shown after the panels above
    Pages,
    NextChapter,
    NextPart,  // of a serial
    Wait,      // until the next chapter opens
};

struct StoryEnd {
    std::vector<StoryOffer> offers;
    std::string storyName;  // for StoryOffer::NextChapter
    int chapterId = 0, nextChapterId = 0;
    int nextGstoryId = 0, nextScenarioId = 0;
};

namespace SessionDataKey {
inline constexpr SessionKey<StoryEnd> STORY_END;  // kept until the next story begins
}

namespace StoryFlow {

void End(StoryEnd end);
StoryEnd LastEnd();
bool TakeOffer(StoryOffer offer);  // removes the offer; false if there is none

}  // namespace StoryFlow

// Returns to the screen from which the reader opened the story.
Task<> ReturnToLastScene();
Task<> ReturnWithError();  // after a message that the script can't be read
