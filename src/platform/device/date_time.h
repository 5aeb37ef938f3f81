// Dates and times as the reader's clock shows them. The server's are of the same kind.
#pragma once

// The chrono library does the arithmetic: date + std::chrono::days(7).
using DateTime = std::chrono::local_seconds;

namespace Dates {

DateTime Now();
void SetNow(DateTime now);  // for the rest of this run: tests choose their day

DateTime FromClock(std::time_t time);  // seconds since 1970 as the reader's clock shows them

std::string Text(DateTime date);     // "2024-05-01 09:30:00"
std::string DayText(DateTime date);  // "2024-05-01"
int Day(DateTime date);              // 20240501

// Fills in a text of the app's own, as "{0}/{1} {2:02}:{3:02}": the month, the day, the hour and the minute.
std::string Fill(const char* text, DateTime date);

// "2024-05-01 09:30:00", with "-" or "/"; the time, or its seconds, may be missing.
std::optional<DateTime> Read(std::string_view text);
// "25:30:00", for how long something lasts. 0 for any other text.
std::chrono::seconds ReadDuration(std::string_view text);

}  // namespace Dates
