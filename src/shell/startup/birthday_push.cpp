/*
 * Keeps two local notices in step with a member's birthday. It reads the date, finds its next
 * occurrence by the server's clock, cancels both notices and reserves them anew. The text of this
 * year's date, stored last, lets later calls up to that day return early.
 */
#include "shell/startup/birthday_push.h"

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "shell/texts/message.h"
#include "state/user/local_push_helper.h"
#include "state/user/user_dao.h"

namespace {

using namespace LocalPushHelper;
using namespace std::chrono;

constexpr int kOnTheDay = 1, kWeekBefore = 2;  // ids of the two notices

void CancelBoth() {
    CancelLocalPush(Birthday, kOnTheDay);
    CancelLocalPush(BeforeBirthday, kWeekBefore);
}

local_days InYear(year year, month_day day) {
    const year_month_day date = year / day;
    // In years without a 29 February, uses the 28th.
    return local_days(date.ok() ? date : year / day.month() / last);
}

// `number` is a date like 20001231.
std::optional<month_day> ReadBirthday(int number) {
    // For 20001231, number / 100 % 100 is 12 and number % 100 is 31. The 29th of February passes
    // ok(), because a month_day has no year.
    const month_day day(month(number / 100 % 100), std::chrono::day(number % 100));
    const bool hasYear = number >= 1000'00'00 && number <= 9999'99'99;
    return hasYear && day.ok() ? std::optional(day) : std::nullopt;
}

void Reserve(const char* message, seconds wait, LOCALPUSH_TYPE type, int id) {
    ReserveLocalPush(message, static_cast<int>(wait.count()), type, id);
}

}  // namespace

void SetBirthdayPush() {
    using namespace Tacet::TcPermanentData;
    const std::string scheduled = GetData(PrefsDataKey::USER_BIRTHDAY_DATE_);
    if (!User().IsMember()) {
        if (scheduled.empty()) return;
        CancelBoth();
        return Delete(PrefsDataKey::USER_BIRTHDAY_DATE_);
    }
    if (User().birthDay == 0) return CancelBoth();

    const auto birthday = ReadBirthday(User().birthDay);
    const auto now = Dates::Parse(User().nowDateTime);  // the server's clock
    if (!birthday || !now) return;
    const auto today = floor<days>(*now);
    const year thisYear = year_month_day(today).year();
    const local_days date = InYear(thisYear, *birthday);
    const std::string text = Dates::DayText(date);
    // Once this year's day is over, this no longer returns, and next year's notices are reserved.
    if (scheduled == text && today <= date) return;

    // On the birthday itself, its midnight has already been reached, so the wait would not be
    // positive; next year's date is used.
    const local_days next = date > today ? date : InYear(thisYear + years(1), *birthday);
    CancelBoth();
    // With ten days left, the wait is three whole days, so this notice comes at the present time
    // of day, while the other comes at midnight. With exactly seven days left, there is none.
    if (next - today > weeks(1))
        Reserve(Message::LocalPushBeforeBirthday, next - today - weeks(1), BeforeBirthday, kWeekBefore);
    Reserve(Message::LocalPushBirthday, next - *now, Birthday, kOnTheDay);
    SetData(PrefsDataKey::USER_BIRTHDAY_DATE_, text);
}
