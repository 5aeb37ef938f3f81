#include "sample/server/readers/inactive_accounts.h"

#include "sample/server/readers/belongings.h"
#include "sample/server/readers/newcomers.h"
#include "sample/server/readers/plans.h"

namespace {

constexpr char kLastVisit[] = "last_visit";  // day of the latest call, such as "2026-12-24"
constexpr char kFirstSample[] = "2026-12-22";
constexpr std::chrono::days kKept{365};
constexpr std::string_view kRestored[] = {"stories",           "titles",    "chapters",   "gift_box",
                                          "profile",           "knows_app", "first_name", "last_name",
                                          "transfer_password", "tokens"};

}  // namespace

// Never replaces a day by an earlier one, because the clock may be wrong for a while. A day before the sample
// server existed is certainly wrong, so the visit's day is then unknown.
void Sample::SaveVisit(User& account, DateTime now) {
    SaveFirstCall(account, now);
    const std::string day = Dates::DayText(now);
    if (day < kFirstSample)
        account.state.erase(kLastVisit);
    else
        account.state[kLastVisit] = std::max(day, Json::TextOf(account.StatePartOrNull(kLastVisit)));
}

bool Sample::IsDeleted(const User& account, const Catalogue& catalogue, DateTime now) {
    const auto day = Dates::Parse(Json::TextOf(account.StatePartOrNull(kLastVisit)));
    return day && now - *day > kKept && !HasPlan(account, catalogue);
}

void Sample::Restore(User& account, DateTime now) {
    std::erase_if(account.state, [](const auto& part) { return !std::ranges::count(kRestored, part.first); });
    for (const Currency currency : {Currency::Point, Currency::Heart}) SetBalance(account, currency, {});
    SaveVisit(account, now);
}
