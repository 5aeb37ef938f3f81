// On their birthday, as their profile has it, readers get a coupon: once a year. With the setting "birthday"
// 1 it is today.

#include "sample/server/stories/coupons.h"
#include "sample/server/stories/reviews.h"

namespace {

using namespace Sample;

bool IsBirthday(const Request& request) {
    const Json::Value* birthday = PartOf(request.user, kProfile).if_contains("birthday");
    const int date = birthday ? Json::To<int>(*birthday) : 0;  // 20010203
    if (date == 0) return false;
    constexpr int kYears = 10000, kLeapDay = 229;
    const int today = Dates::Day(request.now);
    const bool hasLeapDay = std::chrono::year(today / kYears).is_leap();
    const int shown = date % kYears == kLeapDay && !hasLeapDay ? kLeapDay - 1 : date % kYears;
    return request.Setting("birthday") == 1 || shown == today % kYears;
}

Json::Object Home(Request& request) {
    const std::string year = Dates::Text(request.now).substr(0, 4);
    Json::Object& given = Part(request.user, "birthday_coupons");  // year -> 1
    if (given.contains(year) || !IsBirthday(request)) return {};
    const auto coupons = request.catalogue.Read<std::vector<Coupon>>("coupons");
    const auto coupon =
        std::ranges::find(coupons, request.catalogue.Read<int>("birthday_coupon"), &Coupon::id);
    if (coupon == coupons.end()) return {};
    given[year] = 1;
    return {{"home", {{"birthday_coupon_info", Json::Array{GrantFor(request, *coupon, "お誕生日")}}}}};
}
const Addition homes[] = {{CairnConfig::API_GET_HOME, Home}, {CairnConfig::API_GET_HOME_RENWEAL, Home}};

}  // namespace
