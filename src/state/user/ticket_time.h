// How long the reader's tickets still run: one clock for all that show it, which began when the server spoke.
#pragma once

#include "state/user/countdown.h"
#include "state/user/user_dao.h"

namespace TicketTime {

Countdown Left(const std::string& nowTime, const std::string& limitTime);

template <class Ticket>
Countdown Left(const Ticket& ticket) {
    return Left(ticket.nowTime, ticket.limitTime);
}
template <class Ticket>
bool IsRunning(const std::optional<Ticket>& ticket) {
    return ticket && ticket->ticketUseStatus == kTicketInUse && !Left(*ticket).IsOver();
}

// Of the one that the reader reads with now. A beginner's comes first: it is good for everything.
std::optional<Countdown> Running();

}  // namespace TicketTime
