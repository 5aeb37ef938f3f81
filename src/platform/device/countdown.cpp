/*
 * Stores the end on Clock::RealTime, so that each query only subtracts; unreadable texts leave no
 * end.
 */
#include "platform/device/countdown.h"

#include "platform/scene/clock.h"

Countdown::Countdown(std::chrono::seconds left)
    : end_(Clock::RealTime() + static_cast<double>(left.count())) {}

Countdown::Countdown(std::string_view now, std::string_view end) {
    const auto from = Dates::Parse(now), to = Dates::Parse(end);
    if (from && to) *this = Countdown(*to - *from);
}

std::int64_t Countdown::SecondsLeft() const {
    // Rounding down matters: half a second past the end gives -1, where a plain cast gives 0.
    return end_ ? static_cast<std::int64_t>(std::floor(*end_ - Clock::RealTime())) : -1;
}
