// How long something still runs, in one unit: "あと 3日".
#pragma once

#include "shell/texts/message.h"

// What is over has its last minute.
inline std::string TimeLeftText(std::chrono::seconds left) {
    using namespace std::chrono;
    if (left >= days(1)) return fmt::format(Message::ChallengeLimitTimeDays, left / days(1));
    if (left >= hours(1)) return fmt::format(Message::ChallengeLimitTimeHours, left / hours(1));
    return fmt::format(Message::ChallengeLimitTimeMinutes, std::max<std::int64_t>(1, left / minutes(1)));
}
