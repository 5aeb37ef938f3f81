// Prepares what follows a story: offers to the reader, and the screen to return to. The next scenes read them
// from the session.
#pragma once

#include "interfaces/story_end.h"
#include "platform/scene/task.h"

class PersonalConfig;

namespace AfterStory {

// Stores the offers, and the ids of the next chapter and story.
void SetOffers(const PersonalConfig& config, std::vector<StoryOffer> offers);
int IncrementStoryCount();  // counts one more story as read; returns the new number
// Counts this story, if the server wants recommendations. Returns true if it is time to recommend other
// stories.
bool CountForRecommendations(const PersonalConfig& config);

// Lets the reader return to the page of the title, after a new reader's first story and after most prologues.
// Otherwise the screen to return to stays the same.
void SetReturnScreen(const PersonalConfig& config);
Task<> FinishTitleTutorial();  // tells the server that the title's tutorial is over

}  // namespace AfterStory
