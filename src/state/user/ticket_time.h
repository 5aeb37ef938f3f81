// How long the reader's tickets are still valid. All screens share the same countdown, which starts when the
// server's reply arrives.
#pragma once

#include "platform/device/countdown.h"
#include "state/user/user_dao.h"

namespace TicketTime {

// `nowTime`: the server's time when it sent the ticket.
Countdown CountdownOf(const std::string& nowTime, const std::string& limitTime);

template <class Ticket>
Countdown CountdownOf(const Ticket& ticket) {
    return CountdownOf(ticket.nowTime, ticket.limitTime);
}
// True if the ticket was in use at the server's last reply. It may have expired since then.
template <class Ticket>
bool IsInUse(const std::optional<Ticket>& ticket) {
    return ticket && ticket->ticketUseStatus == kTicketInUse;
}
template <class Ticket>
bool IsRunning(const std::optional<Ticket>& ticket) {
    return IsInUse(ticket) && !CountdownOf(*ticket).IsOver();
}

// The remaining time of the ticket that the reader uses now. A beginner's ticket has priority, because it is
// valid for all stories.
std::optional<Countdown> CurrentCountdown();

}  // namespace TicketTime
