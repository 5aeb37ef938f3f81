// Runs down to an end by the server's clock, whatever the device's says, and also while the app is put away.
#pragma once

#include "platform/device/date_time.h"

class Countdown {
public:
    Countdown() = default;
    explicit Countdown(std::chrono::seconds left);
    Countdown(std::string_view now, std::string_view end);

    explicit operator bool() const { return end_.has_value(); }
    bool HasRunDown() const { return end_ && SecondsLeft() <= 0; }  // a server may still say that it goes on
    bool IsOver() const { return end_ && SecondsLeft() < 0; }
    bool IsPast() const { return end_ && SecondsLeft() < -1; }  // a second later the server says so, too
    std::int64_t SecondsLeft() const;                           // below 0 once it is over
    bool HasEndedSince(double then) const { return IsOver() && then < *end_; }  // as Clock::Passed counts

private:
    std::optional<double> end_;  // as Clock::Passed counts
};

// "あと01:30:00" by a text with places for hours, minutes and seconds. Whole days count as hours.
template <std::size_t kSize>
std::string HoursText(const char (&format)[kSize], std::int64_t seconds) {
    return fmt::format(fmt::runtime(format), seconds / 3600, seconds / 60 % 60, seconds % 60);
}
