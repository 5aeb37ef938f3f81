// Counts down to a time that the server has set. It doesn't depend on the device's clock, and also runs while
// the app is in the background.
#pragma once

#include "platform/device/date_time.h"

class Countdown {
public:
    Countdown() = default;
    explicit Countdown(std::chrono::seconds left);
    Countdown(std::string_view now, std::string_view end);  // the server's time and the end, both as texts

    explicit operator bool() const { return end_.has_value(); }  // whether it has an end time
    // No seconds are left. The server may still treat the countdown as running then.
    bool HasReachedZero() const { return end_ && SecondsLeft() <= 0; }
    bool IsOver() const { return end_ && SecondsLeft() < 0; }
    // The countdown is over for the server, too, which is a second later than IsOver.
    bool IsOverForServer() const { return end_ && SecondsLeft() < -1; }
    std::int64_t SecondsLeft() const;  // negative once it is over
    // `then` is a time of Clock::RealTime.
    bool HasEndedSince(double then) const { return IsOver() && then < *end_; }

private:
    std::optional<double> end_;  // a time of Clock::RealTime
};

// Fills hours, minutes and seconds into a format, which gives a text such as "あと01:30:00". Days count as
// hours.
template <std::size_t kSize>
std::string HoursText(const char (&format)[kSize], std::int64_t seconds) {
    return fmt::format(fmt::runtime(format), seconds / 3600, seconds / 60 % 60, seconds % 60);
}
