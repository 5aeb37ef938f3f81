/*
 * Converts between DateTime, the server's texts and numbers that can be compared. Both parsers
 * consume their text from the front through TakeNumber, so the order of the calls decides which
 * part is which. The writing functions split a date into its day and the time since midnight. Now
 * follows the system clock until SetNow stores a fixed time in `chosen`.
 */
#include "platform/device/date_time.h"

#include <charconv>

#include "platform/run_state.h"

namespace {

RunState<std::optional<DateTime>> chosen;

// Reads the number at the beginning of the text, and removes it together with the separator after it.
std::optional<int> TakeNumber(std::string_view& text, std::string_view separators) {
    int number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // Empty text fails here, and so does a number with a minus sign, which from_chars would
    // accept.
    if (error != std::errc() || number < 0) return std::nullopt;
    text.remove_prefix(end - text.data());
    // The last number needs no separator. From "05-01" with "-/" the first call returns 5 and
    // leaves "01", and the second returns 1 and leaves nothing.
    if (text.empty()) return number;
    if (separators.find(text.front()) == separators.npos) return std::nullopt;
    text.remove_prefix(1);
    return number;
}

}  // namespace

namespace Dates {

DateTime Now() { return *chosen ? **chosen : FromClock(std::time(nullptr)); }
void SetNow(DateTime now) { chosen = now; }

DateTime FromClock(std::time_t time) {
    using namespace std::chrono;
    std::tm parts{};
    tzset();  // the time zone may have changed since the start
    localtime_r(&time, &parts);
    // The C library counts years from 1900 and months from 0, so 124 and 4 become May 2024.
    return local_days(year(parts.tm_year + 1900) / (parts.tm_mon + 1) / parts.tm_mday) +
           hours(parts.tm_hour) + minutes(parts.tm_min) + seconds(parts.tm_sec);
}

std::string Text(DateTime date) {
    // Rounding down rather than towards zero keeps the time of day positive for dates before 1970,
    // too.
    const auto day = std::chrono::floor<std::chrono::days>(date);
    const std::chrono::year_month_day parts(day);
    const std::chrono::hh_mm_ss time(date - day);
    return fmt::format("{:04}-{:02}-{:02} {:02}:{:02}:{:02}", static_cast<int>(parts.year()),
                       static_cast<unsigned>(parts.month()), static_cast<unsigned>(parts.day()),
                       time.hours().count(), time.minutes().count(), time.seconds().count());
}

std::string DayText(DateTime date) { return Text(date).substr(0, 10); }

int DateNumber(DateTime date) {
    const std::chrono::year_month_day parts(std::chrono::floor<std::chrono::days>(date));
    // For 1 May 2024 this is 20240000 + 500 + 1 = 20240501. Comparing two such numbers compares
    // their dates.
    return static_cast<int>(parts.year()) * 10000 +
           static_cast<int>(static_cast<unsigned>(parts.month())) * 100 +
           static_cast<int>(static_cast<unsigned>(parts.day()));
}

std::string Format(const char* text, DateTime date) {
    const auto day = std::chrono::floor<std::chrono::days>(date);
    const std::chrono::year_month_day parts(day);
    const std::chrono::hh_mm_ss time(date - day);
    // The format is only known at run time, so a malformed one throws here instead of failing to
    // compile.
    return fmt::format(fmt::runtime(text), static_cast<unsigned>(parts.month()),
                       static_cast<unsigned>(parts.day()), time.hours().count(), time.minutes().count());
}

std::optional<DateTime> Parse(std::string_view text) {
    const auto year = TakeNumber(text, "-/"), month = TakeNumber(text, "-/"), day = TakeNumber(text, " T");
    if (!year || !month || !day) return std::nullopt;
    const auto date = std::chrono::year(*year) / *month / *day;
    // Rejects days that the calendar doesn't have, such as 2023-02-29.
    if (!date.ok()) return std::nullopt;
    // Some databases send fractions of a second, which are ignored.
    const std::size_t point = text.find_last_not_of("0123456789");
    // In "09:30:00.123" the last character that isn't a digit is the point, so "09:30:00" remains.
    // Without a fraction it is a colon, and nothing is cut.
    if (point != text.npos && text[point] == '.') text = text.substr(0, point);
    std::array<int, 3> time{};  // hours, minutes, seconds
    for (int& part : time) {
        // Missing parts stay 0: "09:30" gives 9, 30 and 0.
        if (text.empty()) break;
        const auto number = TakeNumber(text, ":");
        if (!number) return std::nullopt;
        part = *number;
    }
    if (!text.empty() || time[0] > 23 || time[1] > 59 || time[2] > 59) return std::nullopt;
    return std::chrono::local_days(date) + std::chrono::hours(time[0]) + std::chrono::minutes(time[1]) +
           std::chrono::seconds(time[2]);
}

std::chrono::seconds ParseDuration(std::string_view text) {
    // Hours have no upper limit here, so "25:30:00" gives 91,800 seconds. The empty list of
    // separators makes any text after the seconds an error.
    const auto hours = TakeNumber(text, ":"), minutes = TakeNumber(text, ":"), seconds = TakeNumber(text, "");
    if (!hours || !minutes || !seconds) return {};
    return std::chrono::hours(*hours) + std::chrono::minutes(*minutes) + std::chrono::seconds(*seconds);
}

}  // namespace Dates
