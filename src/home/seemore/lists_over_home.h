// After a chapter, back to the list that it was found in.
#pragma once

#include "platform/scene/task.h"

namespace ListsOverHome {

// When the home opens: the whole list of a block, or the reviews, where a chapter had begun from there. Ends
// when the list is closed; what else the home has to say may come over the reviews.
Task<> ReopenAfterStory();
// The whole list of a block that a link has named, until it is closed.
Task<> ShowLinked();

}  // namespace ListsOverHome
