// Events that are fired when the reader's data changes. Open screens that show the data listen to them:
//
//     readerEvents->storyAdded.Add(this, [this] { ReDisplay(); });
#pragma once

#include "platform/run_state.h"
#include "platform/scene/event.h"

struct ReaderEvents {
    // The reader has got a story, or bought a chapter.
    Event<> storyAdded;
    Event<int, int> bookmarkChanged;  // a bookmark was set or removed: story id, and 1 or 0
    Event<> voteTicketsAdded;         // the reader may have got vote tickets
    Event<> chapterReleased;          // a chapter may have been released
};
inline RunState<ReaderEvents> readerEvents;
