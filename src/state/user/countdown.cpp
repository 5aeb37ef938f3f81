/*
 * Turns the span between two time texts into an end time on Clock.
 */
#include "state/user/countdown.h"

#include "platform/scene/clock.h"

Countdown::Countdown(std::string_view now, std::string_view end) {
    const auto from = Dates::Read(now), to = Dates::Read(end);
    if (from && to) end_ = Clock::Now() + std::chrono::duration<double>(*to - *from).count();
}

std::int64_t Countdown::SecondsLeft() const {
    // Rounds down: 0.5 gives 0, -0.2 gives -1.
    return end_ ? static_cast<std::int64_t>(std::floor(*end_ - Clock::Now())) : -1;
}
