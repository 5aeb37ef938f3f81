#include "state/user/server_clock.h"

#include "platform/run_state.h"
#include "platform/scene/clock.h"

namespace {

struct Told {
    DateTime time;
    double at;  // when it was received, by Clock::RealTime
};
RunState<std::optional<Told>> told;  // empty until the server has sent its time

}  // namespace

DateTime ServerClock::Now() {
    if (!*told) return Dates::Now();
    return (*told)->time + std::chrono::seconds(static_cast<std::int64_t>(Clock::RealTime() - (*told)->at));
}
void ServerClock::Set(DateTime now) { told = Told{now, Clock::RealTime()}; }
Countdown ServerClock::Until(std::string_view end) { return Countdown(Dates::Text(Now()), end); }
