// Runs down to an end by the server's clock, whatever the device's says, and also while the app is put away.
#pragma once

#include "platform/device/date_time.h"

class Countdown {
public:
    Countdown() = default;
    explicit Countdown(std::chrono::seconds left);
    Countdown(std::string_view now, std::string_view end);

    explicit operator bool() const { return end_.has_value(); }
    // A server may still say that it goes on.
    bool HasReachedZero() const { return end_ && SecondsLeft() <= 0; }
    bool IsOver() const { return end_ && SecondsLeft() < 0; }
    // A second later the server says so, too.
    bool IsOverForServer() const { return end_ && SecondsLeft() < -1; }
    std::int64_t SecondsLeft() const;                                           // below 0 once it is over
    bool HasEndedSince(double then) const { return IsOver() && then < *end_; }  // as Clock::RealTime counts

private:
    std::optional<double> end_;  // as Clock::RealTime counts
};

// "あと01:30:00" by a text with places for hours, minutes and seconds. Whole days count as hours.
template <std::size_t kSize>
std::string HoursText(const char (&format)[kSize], std::int64_t seconds) {
    return fmt::format(fmt::runtime(format), seconds / 3600, seconds / 60 % 60, seconds % 60);
}
