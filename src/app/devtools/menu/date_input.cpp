/*
 * Offers a date and an hour on four wheels, and reads the choice back from the names of the
 * centered entries. An entry's name is its number with two digits, so it serves as both label and
 * value. SetData has to run first: it fills the wheels, and makes the year and month wheels refill
 * the days. The days depend on the chosen year and month, so those two wheels are filled before
 * them.
 */
#include "app/devtools/menu/date_input.h"

#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/button.h"
#include "shell/widgets/fill.h"

using namespace std::chrono;

namespace {
// A date in 2024 offers the years 2024 to 2027.
constexpr int kYears = 4;

const char* UnitOf(std::string_view wheel) {
    return wheel == "Year" ? "年" : wheel == "Month" ? "月" : wheel == "Day" ? "日" : "時";
}
}  // namespace

CenteredList& DebugDateInput::Wheel(std::string_view name) const {
    return *Host().Child(fmt::format("{}/ScrollView", name))->Get<CenteredList>();
}

int DebugDateInput::ChosenNumber(std::string_view name) const {
    const Object* entry = Wheel(name).CenteredEntry();
    // Reads the name as a decimal number, so "08" gives 8. A wheel without a centered entry gives
    // 0.
    return entry ? std::stoi(entry->Name()) : 0;
}

void DebugDateInput::SetData(DateTime date) {
    const auto day = floor<days>(date);
    const year_month_day parts(day);
    const int year = static_cast<int>(parts.year());
    FillWheel("Year", year, year + kYears - 1, year);
    FillWheel("Month", 1, 12, static_cast<int>(static_cast<unsigned>(parts.month())));
    FillDays(static_cast<int>(static_cast<unsigned>(parts.day())));
    // Minutes are cut off: 14:50 selects 14, and Date() then returns 14:00.
    FillWheel("Hour", 0, 23, static_cast<int>(floor<hours>(date - day).count()));
    // Connected after the first filling. A change from February 2024 to February 2025 leaves 28
    // days instead of 29.
    for (const char* name : {"Year", "Month"})
        Wheel(name).centered.Add([this](Object&) { FillDays(ChosenNumber("Day")); });
}

DateTime DebugDateInput::Date() const {
    const year_month_day day(year(ChosenNumber("Year")), month(ChosenNumber("Month")),
                             std::chrono::day(ChosenNumber("Day")));
    return local_days(day) + hours(ChosenNumber("Hour"));
}

void DebugDateInput::FillDays(int chosen) const {
    const year_month_day_last end(year(ChosenNumber("Year")), month_day_last(month(ChosenNumber("Month"))));
    const int days = static_cast<int>(static_cast<unsigned>(end.day()));
    // Keeps the chosen day if the month has it. Day 31 becomes 30 when the month changes to April.
    FillWheel("Day", 1, days, std::min(chosen, days));
}

void DebugDateInput::FillWheel(std::string_view name, int first, int last, int chosen) const {
    CenteredList& wheel = Wheel(name);
    Object& grid = *wheel.Host().Child("Grid");
    // Leaves the wheel as it is if nothing would change. From January to March, both with 31 days,
    // the day wheel isn't rebuilt.
    if (static_cast<int>(grid.ChildCount()) == last - first + 1 && ChosenNumber(name) == chosen) return;
    grid.DestroyChildren();
    const Object* center = nullptr;
    for (int value = first; value <= last; ++value) {
        Object* entry = wheel.Host().Child("baseRange")->Get<Template>()->Make(&grid);
        entry->SetName(fmt::format("{:02}", value));
        SetText(*entry, "Label", entry->Name() + UnitOf(name));
        entry->Get<Button>()->tap.Add([&wheel, entry] { wheel.GlideTo(*entry); });
        if (value == chosen) center = entry;
    }
    // The entries need their places in the grid before the wheel can center on one of them.
    grid.Get<Grid>()->Reposition();
    if (center) wheel.CenterOn(*center);
}

static const auto type = ComponentType<DebugDateInput>("DebugDateInput");
