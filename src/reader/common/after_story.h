// What the reader is offered after a story, left in the session for the scenes that follow, and where they
// go back to.
#pragma once

#include "interfaces/story_end.h"
#include "platform/scene/task.h"

class PersonalConfig;

namespace AfterStory {

void Tell(const PersonalConfig& config, std::vector<StoryOffer> offers);
int IncrementStoryCount();  // to those that the reader has read; how many they are
// True when another one is to be recommended, after every so many.
bool CountStory(const PersonalConfig& config);

// A prologue leads to the page of its title, where the stories are.
void ChooseWayBack(const PersonalConfig& config);
Task<> FinishTitleTutorial();

}  // namespace AfterStory
