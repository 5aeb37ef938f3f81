// On their birthday, as their profile has it, readers get a coupon: once a year.

#include "sample/server/http/page_facts.h"
#include "sample/server/stories/coupons.h"
#include "sample/server/stories/reviews.h"

namespace {

using namespace Sample;

constexpr int kYears = 10000, kMonths = 100;  // of a date such as 20010203

bool IsBirthday(const Request& request) {
    const int date = BirthdayOf(request.user);
    if (date == 0) return false;
    constexpr int kLeapDay = 229;
    const int today = Dates::Day(request.now);
    const bool hasLeapDay = std::chrono::year(today / kYears).is_leap();
    const int shown = date % kYears == kLeapDay && !hasLeapDay ? kLeapDay - 1 : date % kYears;
    return request.Setting("birthday") == 1 || shown == today % kYears;
}

const AdditionToHomes home([](Request& request) -> Json::Object {
    const std::string year = Dates::Text(request.now).substr(0, 4);
    Json::Object& given = Part(request.user, "birthday_coupons");  // year -> 1
    if (given.contains(year) || !IsBirthday(request)) return {};
    const auto& coupons = request.catalogue.Read<std::vector<Coupon>>("coupons");
    const auto coupon =
        std::ranges::find(coupons, request.catalogue.Read<int>("birthday_coupon"), &Coupon::id);
    if (coupon == coupons.end()) return {};
    given[year] = 1;
    return {{"home", {{"birthday_coupon_info", Json::Array{GrantFor(request, *coupon, "お誕生日")}}}}};
});

const PageFacts page("/webview/birthday_caution.php", [](Request& request) -> Json::Object {
    const int date = BirthdayOf(request.user);
    return {{"month", date % kYears / kMonths}, {"day", date % kMonths}};
});

}  // namespace
