// Offers to the reader after a chapter. The screen that plays the chapter sets everything in one call:
//
//     StoryFlow::SetStoryEnd({.offers = {StoryOffer::NextStory}, .nextGstoryId = 102});
//
// The next scene takes the offers one by one. LastStoryEnd() has their details.
#pragma once

#include "core/storage/session_data_key.h"
#include "platform/scene/task.h"

enum class StoryOffer {
    StoreRating,  // asks for a rating of the app in its store; postponed if another popup is more urgent
    StoryRating,
    Recommendations,
    NextStory,         // another story, which follows this one
    Purchase,          // buying the story or its next chapter
    FreeStories,       // shown after the offers above
    RecommendedPages,  // web pages about recommended stories; shown last
    NextChapter,
    NextPart,  // the next part of a serial
    Wait,      // a countdown until the next chapter opens
};

// The offers after a chapter, and the names and ids that they need.
struct StoryEnd {
    std::vector<StoryOffer> offers;
    std::string storyName;  // name of the story that NextChapter continues
    int chapterId = 0, nextChapterId = 0;
    // The story to offer next, and the scenario with which it begins.
    int nextGstoryId = 0, nextScenarioId = 0;
};

namespace SessionDataKey {
// The offers after the chapter that was read last. They are deleted when the next story begins, except for
// StoreRating.
inline constexpr SessionKey<StoryEnd> STORY_END;
}  // namespace SessionDataKey

namespace StoryFlow {

void SetStoryEnd(StoryEnd end);  // stores the offers, and keeps earlier ones that nobody has taken
StoryEnd LastStoryEnd();
bool TakeOffer(StoryOffer offer);  // removes the offer; false if there is none

}  // namespace StoryFlow

// Opens the screen after the story: StoryVisit::returnTo, or else the one from which the reader came.
Task<> ReturnToLastScene();
Task<> ReturnWithError();  // tells the reader that the script can't be read, then returns
