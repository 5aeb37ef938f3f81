// What follows a chapter. The screen of its reader says all of it at once, as a StoryVisit says what it
// begins with:
//
//     StoryFlow::End({.offers = {StoryOffer::NextStory}, .nextGstoryId = 102});
//
// The scene after it takes one offer after the other, and LastEnd() tells what they are about.
#pragma once

#include "core/storage/session_data_key.h"
#include "platform/scene/task.h"

enum class StoryOffer {
    StoreRating,  // of the app itself. Where something more urgent follows, the next chapter asks for it
    Stars,        // of the story
    Recommendations,
    NextStory,
    Purchase,     // of the story, or of its next chapter
    FreeStories,  // these two follow the panels above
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
inline constexpr SessionKey<StoryEnd> STORY_END;  // until the next story begins
}

namespace StoryFlow {

void End(StoryEnd end);
StoryEnd LastEnd();
bool TakeOffer(StoryOffer offer);  // true once

}  // namespace StoryFlow

// To where the reader came from: every road out of a story leads back there.
Task<> ReturnToLastScene();
Task<> ReturnWithError();  // there is no script that can be read
