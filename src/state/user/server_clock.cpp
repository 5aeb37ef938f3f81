#include "state/user/server_clock.h"

#include "platform/run_state.h"

namespace {
RunState<std::chrono::seconds> ahead;  // of this device's clock
}

DateTime ServerClock::Now() { return Dates::Now() + *ahead; }
void ServerClock::Set(DateTime now) { ahead = now - Dates::Now(); }
