#include "state/user/ticket_time.h"

#include "state/user/reader_state.h"

namespace {

struct Counted {
    std::string nowTime;
    Countdown left;
};
ReaderState<std::map<std::string, Counted>> counted;  // by the ticket's end time

}  // namespace

Countdown TicketTime::Left(const std::string& nowTime, const std::string& limitTime) {
    Counted& known = (*counted)[limitTime];
    if (!known.left || known.nowTime != nowTime) known = {nowTime, Countdown(nowTime, limitTime)};
    return known.left;
}

std::optional<Countdown> TicketTime::Running() {
    if (IsRunning(User().usedBeginnerTicketData)) return Left(*User().usedBeginnerTicketData);
    if (IsRunning(User().unlimitedTicketInfo)) return Left(*User().unlimitedTicketInfo);
    return std::nullopt;
}
