// What follows a chapter. The screen of its reader says all of it at once, as a StoryVisit says what it
// begins with:
//
//     StoryFlow::End({.offers = {StoryOffer::NextStory}, .gstoryId = 101, .nextGstoryId = 102});
//
// The scene after it takes one offer after the other, and Ended() tells what they are about. All of it is
// kept in the session.
#pragma once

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
    int gstoryId = 0;       // that was read
    std::string storyName;  // for StoryOffer::NextChapter
    int chapterId = 0, nextChapterId = 0;
    int nextGstoryId = 0, nextScenarioId = 0;
};

namespace StoryFlow {

void End(const StoryEnd& end);
StoryEnd Ended();                  // what was said, without the offers
int TakeNextStory();               // for the one panel that shows it
bool TakeOffer(StoryOffer offer);  // true once
void ForgetOffers();               // nothing is offered any more

}  // namespace StoryFlow

// To where the reader came from: every road out of a story leads back there.
Task<> ReturnToLastScene();
Task<> ReturnWithError();  // there is no script that can be read
