// Something of the reader's has changed. Screens that show it listen while they are open:
//
//     readerEvents->stories.Add(this, [this] { ReDisplay(); });
#pragma once

#include "platform/run_state.h"
#include "platform/scene/event.h"

struct ReaderEvents {
    // The reader has got a story, or bought a chapter. Fired by replies that name a new story, by
    // ExchangePopup for chapters, and by GstoryExchangeTicketPopup for stories that were named before.
    Event<> stories;
    Event<int, int> bookmarks;  // a story is to be read later, or no more: its id, and 1 or 0
    Event<> voteTickets;        // there may be more
    Event<> releases;           // a chapter may be open by now
};
inline RunState<ReaderEvents> readerEvents;
