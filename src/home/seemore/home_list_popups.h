// Opens popups with lists when the home opens, such as the list from which the reader started a chapter.
#pragma once

#include "platform/scene/task.h"

namespace HomeListPopups {

// Opens the list or the reviews from which the reader started the last chapter. Ends when the list is closed,
// but doesn't wait for the reviews.
Task<> ReopenAfterStory();
// Opens the list of a block that a link has named. Ends when it is closed.
Task<> ShowLinkedList();

}  // namespace HomeListPopups
