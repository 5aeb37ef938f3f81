/*
 * Checks how dates are read, written and counted, and that they follow the device's clock and time
 * zone. Parse gives no value for text it can't accept, which the table below writes as an empty
 * string.
 */
#include "platform/device/date_time.h"

#include "tests/support/run.h"
#include "tests/support/time_zone.h"

namespace {

using DatesTest = Run;

TEST_F(DatesTest, OnlyValidDatesFromTheServerAreAccepted) {
    // A full date is required, while the time and its seconds may be left out. Fractions of a
    // second are dropped, but other text after the time makes the date invalid. The calendar
    // counts, too: 2023 had no 29 February.
    const std::map<std::string_view, std::string_view> dates{
        {"2024-02-29 23:59:58", "2024-02-29 23:59:58"},
        {"2024/2/9 7:05", "2024-02-09 07:05:00"},
        {"2024-02-29", "2024-02-29 00:00:00"},
        {"", ""},
        {"2023-02-29", ""},
        {"2024-13-01", ""},
        {"2024-01", ""},
        {"0000-00-00 00:00:00", ""},
        {"2024-01-01 10:20:30.500", "2024-01-01 10:20:30"},
        {"2024-01-01 10:20:30.500Z", ""},
        {"2024-01-01 24:00:00", ""},
        {"2024-01-01 10:20:30 ", ""},
        {"2024-01-01 10:20:30:40", ""},
        {"2024--1-01", ""},
        {"tomorrow", ""},
    };
    for (const auto& [text, expected] : dates) {
        const std::optional<DateTime> date = Dates::Parse(text);
        EXPECT_EQ(date ? Dates::Text(*date) : "", expected) << text;
    }
}

TEST_F(DatesTest, CountDaysAcrossMonths) {
    // 2024 is a leap year, so the day before 1 March is the 29th.
    Dates::SetNow(*Dates::Parse("2024-03-01 00:30:00"));
    EXPECT_EQ(Dates::DateNumber(Dates::Now()), 20240301);
    EXPECT_EQ(Dates::DateNumber(Dates::Now() - std::chrono::days(1)), 20240229);
}

TEST_F(DatesTest, FollowTheSystemClock) {
    const std::time_t before = std::time(nullptr);
    char expected[20];
    std::strftime(expected, sizeof expected, "%Y-%m-%d %H:%M:%S", std::localtime(&before));
    const DateTime now = Dates::Now();
    // Texts can be compared like times here, because the fields have a fixed width and run from
    // year to second.
    EXPECT_GE(Dates::Text(now), expected);
    EXPECT_LT(now - *Dates::Parse(expected), std::chrono::seconds(5));
}

TEST_F(DatesTest, FollowTheSystemTimeZone) {
    // In this notation the sign is reversed: JST-9 lies nine hours ahead of UTC.
    for (const auto& [zone, time] : {std::pair("JST-9", "09:00:00"), std::pair("GMT", "00:00:00")}) {
        const TimeZone there(zone);
        EXPECT_EQ(Dates::Text(Dates::FromClock(0)), fmt::format("1970-01-01 {}", time)) << zone;
    }
}

}  // namespace
