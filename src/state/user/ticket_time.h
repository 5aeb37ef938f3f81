// How long the reader's tickets still run: one clock for all that show it, which began when the server spoke.
#pragma once

#include "platform/device/countdown.h"
#include "state/user/user_dao.h"

namespace TicketTime {

Countdown Left(const std::string& nowTime, const std::string& limitTime);

template <class Ticket>
Countdown Left(const Ticket& ticket) {
    return Left(ticket.nowTime, ticket.limitTime);
}
// As the server said last. It may have ended since, and the server can tell.
template <class Ticket>
bool IsInUse(const std::optional<Ticket>& ticket) {
    return ticket && ticket->ticketUseStatus == kTicketInUse;
}
template <class Ticket>
bool IsRunning(const std::optional<Ticket>& ticket) {
    return IsInUse(ticket) && !Left(*ticket).IsOver();
}

// Of the one that the reader reads with now. A beginner's comes first: it is good for everything.
std::optional<Countdown> Running();

}  // namespace TicketTime
