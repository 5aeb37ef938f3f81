// The popup with everything about one story: what it tells, its chapters, and how each of them opens.
//
//     EventLogDao::SetStoryDetailRoute(route);  // how the reader came to it
//     StoryDetail::Show(story);
#pragma once

#include "platform/scene/task.h"

namespace StoryDetail {

// Opens over the current screen. The popup loads the story itself, and closes itself where that fails or
// where a chapter begins.
void Show(int gstoryId);
// The bookshelf and the campaign panel open it again after a chapter.
void ShowFromBookshelf(int gstoryId);
void ShowFromCampaign(int gstoryId);

// Asks whether a story whose chapters open over time shall begin anew, and has the server forget the wait.
// False: the reader would rather not.
Task<bool> AskToRestart(int gstoryId, int chapterId = 0);

}  // namespace StoryDetail
