// Prepares what follows a story: offers to the reader, and the screen to return to. The next scenes read them
// from the session.
#pragma once

#include "interfaces/story_end.h"
#include "platform/scene/task.h"

class PersonalConfig;

namespace AfterStory {

void SetOffers(const PersonalConfig& config, std::vector<StoryOffer> offers);
int IncrementStoryCount();  // counts one more story as read; returns the new number
// Returns true if it is time to recommend other stories. Also counts this one, if the server wants
// recommendations.
bool CountStory(const PersonalConfig& config);

// After a prologue, the reader returns to the page of its title, which lists the stories.
void ChooseWayBack(const PersonalConfig& config);
Task<> FinishTitleTutorial();

}  // namespace AfterStory
