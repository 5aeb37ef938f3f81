// Tickets that open certain stories for some hours, free of charge.
#pragma once

#include "platform/scene/task.h"

namespace Tickets {

// Loads the list of stories that the reader's ticket opens in this story's title. IsStoryCovered needs it.
Task<> LoadStories(int gstoryId);
// True if a ticket that is in use opens the whole story.
bool IsStoryCovered(int gstoryId);

}  // namespace Tickets
