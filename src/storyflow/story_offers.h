// The offers after a chapter, for the scene that shows them. Screens set them with StoryFlow::SetStoryEnd.
#pragma once

#include "interfaces/story_end.h"

namespace StoryFlow {

int TakeNextStoryId();  // returns the next story's id and forgets it, so further calls return 0

void AddOffer(StoryOffer offer);  // shows this offer after the chapter
bool HasOffer(StoryOffer offer);
void ForgetLastEnd();      // deletes the data of the last story's end, but keeps the request to rate the app
bool HasPanels();          // whether there are offers other than NextPart and Wait
void ClearPopupSession();  // deletes all offers except NextPart and Wait

}  // namespace StoryFlow
