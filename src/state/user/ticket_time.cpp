/*
 * Keeps one countdown for each end time and returns copies of it, so that asking again doesn't
 * start the time anew.
 */
#include "state/user/ticket_time.h"

#include "state/user/reader_state.h"

namespace {

struct TicketCountdown {
    std::string nowTime;
    Countdown left;
};
ReaderState<std::map<std::string, TicketCountdown>> countdowns;  // by the ticket's end time

}  // namespace

Countdown TicketTime::CountdownOf(const std::string& nowTime, const std::string& limitTime) {
    TicketCountdown& known = (*countdowns)[limitTime];
    // Starts the countdown for a new entry, and again when the server sends a later `nowTime` for
    // the same end.
    if (!known.left || known.nowTime != nowTime) known = {nowTime, Countdown(nowTime, limitTime)};
    return known.left;
}

std::optional<Countdown> TicketTime::CurrentCountdown() {
    if (IsRunning(User().usedBeginnerTicketData)) return CountdownOf(*User().usedBeginnerTicketData);
    if (IsRunning(User().unlimitedTicketInfo)) return CountdownOf(*User().unlimitedTicketInfo);
    return std::nullopt;
}
