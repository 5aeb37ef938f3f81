/*
 * Keeps, in the user's state, one list per currency of the days on which free points or hearts
 * expire. Gifts are added under a day and spent from the earliest day on; NextExpiry finds that
 * day for both spending and expiry.
 */
#include "sample/server/readers/expiry.h"

namespace {

using namespace Sample;

constexpr std::chrono::days kKept{90};
constexpr std::chrono::hours kHourOfEnd{3};  // hour of the expiry; the app's shop names it, too
constexpr char kReason[] = "有効期限切れ";

// Keys in the user's state: day of expiry -> number of points or hearts.
constexpr const char* kGifts[] = {"point_gifts", "heart_gifts"};
// The currency's value is the index, so the keys must stand in the order of Currency's values.
const char* GiftsOf(Currency currency) { return kGifts[static_cast<int>(currency)]; }

// A gift for the 24th is over at 03:00 on the 24th: at 02:59, three hours less is still the 23rd.
bool IsOver(const Expiry& gift, DateTime now) {
    return !gift.day.empty() && Dates::DayText(now - kHourOfEnd) >= gift.day;
}

}  // namespace

namespace Sample {

Expiry NextExpiry(const User& user, Currency currency) {
    Expiry next;
    for (const auto& [day, count] : StatePart(user, GiftsOf(currency))) {
        // Days are written year first, so comparing them as text finds the earliest.
        if (next.day.empty() || day < next.day) next = {day, Json::To<int>(count)};
    }
    return next;
}

void AddExpiring(User& user, Currency currency, int count, DateTime now) {
    if (count <= 0) return;
    Json::Value& known = StatePart(user, GiftsOf(currency))[Dates::DayText(now + kKept)];
    known = Json::To<int>(known) + count;
}

void SpendExpiring(User& user, Currency currency, int count) {
    // With 5 for one day and 10 for a later one, spending 8 erases the first entry and leaves 7 in
    // the second. The count then falls below zero, which ends the loop.
    for (Expiry next = NextExpiry(user, currency); count > 0 && !next.day.empty();
         next = NextExpiry(user, currency)) {
        Json::Object& gifts = StatePart(user, GiftsOf(currency));
        if (count < next.count)
            gifts[next.day] = next.count - count;
        else
            gifts.erase(next.day);
        count -= next.count;
    }
}

void LimitExpiring(User& user, Currency currency, int free) {
    int all = 0;
    for (const auto& [day, count] : StatePart(user, GiftsOf(currency))) all += Json::To<int>(count);
    // With 12 listed and 10 free, the earliest 2 go. A difference of zero or less removes nothing.
    SpendExpiring(user, currency, all - free);
}

void RemoveExpired(Request& request) {
    for (const Currency currency : {Currency::Point, Currency::Heart}) {
        // The list is read anew after each payment, so the loop relies on Pay to shorten it.
        for (Expiry next = NextExpiry(request.user, currency); IsOver(next, request.now);
             next = NextExpiry(request.user, currency)) {
            if (!Pay(request, currency, next.count, kReason)) return;
        }
    }
}

}  // namespace Sample
