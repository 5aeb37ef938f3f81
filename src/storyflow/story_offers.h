// What is offered after a chapter, for the scene that shows it. Screens say all of it at once, with
// StoryFlow::End.
#pragma once

#include "interfaces/story_end.h"

namespace StoryFlow {

int TakeNextStory();  // for the one panel that shows it

void AddOffer(StoryOffer offer);
bool HasOffer(StoryOffer offer);
void ForgetLastEnd();  // as another story begins: only the app's own rating is still asked for
bool HasPanels();
void ClearPopupSession();  // for one that stands for all: a serial's next part and a wait stay

}  // namespace StoryFlow
