// The time left until something ends, in one unit: "あと 3日".
#pragma once

#include "shell/texts/message.h"

// Returns the time left as a text: at least one minute, even after the end.
inline std::string TimeLeftText(std::chrono::seconds left) {
    using namespace std::chrono;
    if (left >= days(1)) return fmt::format(Message::ChallengeLimitTimeDays, left / days(1));
    if (left >= hours(1)) return fmt::format(Message::ChallengeLimitTimeHours, left / hours(1));
    return fmt::format(Message::ChallengeLimitTimeMinutes, std::max<std::int64_t>(1, left / minutes(1)));
}
