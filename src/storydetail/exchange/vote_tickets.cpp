/*
 * Reads the vote tickets in a purchase's reply and later tells the reader about them.
 */
#include "storydetail/exchange/vote_tickets.h"

#include "shared/home/vote_event_texts.h"
#include "shell/popups/common_popup_manager.h"
#include "state/user/reader_events.h"
#include "storydetail/texts.h"

void VoteTickets::ReadFrom(const Json::Value& data) {
    Json::Reader reply(data, "get_vote_ticket");
    reply.Nullable("get_vote_ticket", Json::Rule::IfFits).Into(*this);
}

Task<> VoteTickets::Announce() const {
    // With a number below 1 there is nothing to tell, so callers needn't check before they call.
    if (ticketNumber < 1) co_return;
    const std::string text = fmt::format(Message::VoteTicketAcquiredLabel, ticketName, ticketNumber) +
                             fmt::format(Message::VoteTicketComfirmMessage, voteEventTexts->ticket);
    co_await CommonPopupManager::Tell(text);
    readerEvents->voteTicketsAdded.Fire();
}
