/*
 * Stores the server's last time with the moment it arrived and adds the seconds passed since;
 * before that, the device's time is used.
 */
#include "state/user/server_clock.h"

#include "platform/run_state.h"
#include "platform/scene/clock.h"

namespace {

struct ServerTime {
    DateTime time;
    double receivedAt;  // by Clock::RealTime
};
RunState<std::optional<ServerTime>> serverTime;  // empty until the server has sent its time

}  // namespace

DateTime ServerClock::Now() {
    if (!*serverTime) return Dates::Now();
    // Received at 50.0 and asked at 53.7, 10:00:00 becomes 10:00:03.
    return (*serverTime)->time +
           std::chrono::seconds(static_cast<std::int64_t>(Clock::RealTime() - (*serverTime)->receivedAt));
}
void ServerClock::Set(DateTime now) { serverTime = ServerTime{now, Clock::RealTime()}; }
Countdown ServerClock::Until(std::string_view end) { return Countdown(Dates::Text(Now()), end); }
