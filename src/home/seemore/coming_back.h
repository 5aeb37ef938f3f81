// After a chapter, back to the list that it was found in.
#pragma once

namespace ListsOverHome {

// When the home opens, before anything else does: the whole list of a block, or the reviews, where a chapter
// had begun from there.
void ReopenAfterStory();

}  // namespace ListsOverHome
