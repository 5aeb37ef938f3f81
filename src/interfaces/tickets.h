// Tickets that open certain stories for some hours, free of charge.
#pragma once

#include "platform/scene/task.h"

namespace Tickets {

// Loads which stories of the same title the reader's ticket opens. IsStoryCovered needs them.
Task<> LoadStories(int gstoryId);
// True if a ticket that is in use opens the whole story.
bool IsStoryCovered(int gstoryId);

}  // namespace Tickets
