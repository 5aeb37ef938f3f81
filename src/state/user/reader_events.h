// Something of the reader's has changed. Screens that show it listen while they are open:
//
//     readerEvents->stories.Add(this, [this] { ReDisplay(); });
#pragma once

#include "platform/run_state.h"
#include "platform/scene/event.h"

struct ReaderEvents {
    // The reader has got one, or bought a chapter. The reply that names a new one fires it; by hand,
    // ExchangePopup does for a chapter, and GstoryExchangeTicketPopup for a story that was named before.
    Event<> stories;
    Event<int, int> bookmarks;  // a story is to be read later, or no more: its id, and 1 or 0
    Event<> voteTickets;        // there may be more
    Event<> releases;           // a chapter may be open by now
};
inline RunState<ReaderEvents> readerEvents;
