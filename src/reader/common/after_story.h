// What the reader is offered after a story, left in the session for the scenes that follow, and where they
// go back to.
#pragma once

#include "platform/scene/task.h"

class PersonalConfig;

namespace AfterStory {

void SetReview(const PersonalConfig& config);
void SetChapters(const PersonalConfig& config);
void SetNextStory(const PersonalConfig& config);
void SetContinuation(const PersonalConfig& config);  // where a ticket would read on; 0: nowhere
int AddStory();                                      // to those that the reader has read; how many they are
// After every so many stories another one is recommended.
void CountStory(const PersonalConfig& config);

// A prologue leads to the page of its title, where the stories are.
void ChooseWayBack(const PersonalConfig& config);
Task<> FinishTitleTutorial();

}  // namespace AfterStory
