#include "shell/widgets/birthday_input.h"

#include "platform/parse_number.h"
#include "platform/scene/component_types.h"
#include "state/user/birthday.h"

namespace {

int NumberIn(const Ref<InputField>& input) { return ParseNumber<int>(input->Text()).value_or(0); }

}  // namespace

void BirthdayInput::SetBirthday(int birthday) const {
    const auto digits = BirthdayDigits::Of(birthday);
    if (!digits) return;
    yearInput->SetText(digits->year);
    monthInput->SetText(digits->month);
    dayInput->SetText(digits->day);
}

std::optional<int> BirthdayInput::Birthday() const {
    const int year = NumberIn(yearInput), month = NumberIn(monthInput), day = NumberIn(dayInput);
    const std::chrono::year_month_day date = std::chrono::year(year) / month / day;
    if (!date.ok() || year < MIN_BIRTHDAY_YEAR) return std::nullopt;
    return year * 10000 + month * 100 + day;
}

static const auto type = ComponentType<BirthdayInput>("BirthdayInput")
                             .Field("yearInput", &BirthdayInput::yearInput)
                             .Field("monthInput", &BirthdayInput::monthInput)
                             .Field("dayInput", &BirthdayInput::dayInput);
