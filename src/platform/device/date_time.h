// Dates and times as the reader's clock shows them, without a time zone. The server sends them in the same
// way.
#pragma once

// To calculate with it, add or subtract durations: date + std::chrono::days(7).
using DateTime = std::chrono::local_seconds;

namespace Dates {

DateTime Now();
void SetNow(DateTime now);  // Now returns this time until the app restarts

DateTime FromClock(std::time_t time);

std::string Text(DateTime date);     // "2024-05-01 09:30:00"
std::string DayText(DateTime date);  // "2024-05-01"
int DateNumber(DateTime date);       // 20240501

// Fills month, day, hour and minute into a format such as "{0}/{1} {2:02}:{3:02}".
std::string Format(const char* text, DateTime date);

// Reads "2024-05-01 09:30:00", also with "/" instead of "-". The time or its seconds may be missing. Nothing
// if the text isn't a date.
std::optional<DateTime> Parse(std::string_view text);
// Reads a duration such as "25:30:00". Returns 0 for any other text.
std::chrono::seconds ParseDuration(std::string_view text);

}  // namespace Dates
