/*
 * Converts a birthday between a single number and three input fields. SetBirthday splits the
 * number, and Birthday joins the fields again if they form a real date that isn't too early.
 */
#include "account/profile/birthday_input.h"

#include <charconv>

#include "platform/scene/types.h"

namespace {

// The smallest number with a year of four digits.
constexpr int EIGHT_DIGITS = 10000000;

int NumberIn(const Ref<InputField>& input) {
    // Stays 0 if the text doesn't start with a number, and no date has a month or day 0.
    int number = 0;
    const std::string& text = input->Text();
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

}  // namespace

void BirthdayInput::SetBirthday(int birthday) const {
    // Smaller numbers, such as 0, leave the fields as they are. 20010203 gives "2001", "02" and
    // "03".
    if (birthday < EIGHT_DIGITS) return;
    yearInput->SetText(fmt::format("{:04}", birthday / 10000));
    monthInput->SetText(fmt::format("{:02}", birthday / 100 % 100));
    dayInput->SetText(fmt::format("{:02}", birthday % 100));
}

std::optional<int> BirthdayInput::Birthday() const {
    const int year = NumberIn(yearInput), month = NumberIn(monthInput), day = NumberIn(dayInput);
    const std::chrono::year_month_day date = std::chrono::year(year) / month / day;
    // ok() refuses days that don't exist, such as 29 February 2001.
    if (!date.ok() || year < MIN_BIRTHDAY_YEAR) return std::nullopt;
    return year * 10000 + month * 100 + day;
}

static const auto type = ComponentType<BirthdayInput>("BirthdayInput")
                             .Field("yearInput", &BirthdayInput::yearInput)
                             .Field("monthInput", &BirthdayInput::monthInput)
                             .Field("dayInput", &BirthdayInput::dayInput);
