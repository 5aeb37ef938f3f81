// Gives readers a coupon for their birthday if they open the app within a week.

#include "sample/server/page_data.h"
#include "sample/server/stories/coupons.h"
#include "sample/server/stories/reviews.h"

namespace {

using namespace Sample;

constexpr int kYears = 10000, kMonths = 100;  // split a date such as 20010203

bool IsBirthday(const Request& request, int day) {
    const int date = BirthdayOf(request.user);
    if (date == 0) return false;
    constexpr int kLeapDay = 229;
    const bool hasLeapDay = std::chrono::year(day / kYears).is_leap();
    const int shown = date % kYears == kLeapDay && !hasLeapDay ? kLeapDay - 1 : date % kYears;
    return shown == day % kYears;
}

// The year of the birthday, if it was within the last week.
std::optional<std::string> YearOfBirthday(const Request& request) {
    using namespace std::chrono;
    for (days ago{0}; ago <= weeks(1); ++ago)
        if (const int day = Dates::DateNumber(request.now - ago); IsBirthday(request, day))
            return std::to_string(day / kYears);
    return std::nullopt;
}

const HomeReplyAddition home([](Request& request) -> Json::Object {
    const auto year = YearOfBirthday(request);
    Json::Object& given = StatePart(request.user, "birthday_coupons");  // years with a birthday coupon
    if (!year || given.contains(*year)) return {};
    const auto& coupons = request.catalogue.Read<std::vector<Coupon>>("coupons");
    const auto coupon =
        std::ranges::find(coupons, request.catalogue.Read<int>("birthday_coupon"), &Coupon::id);
    if (coupon == coupons.end()) return {};
    given[*year] = 1;
    return {
        {"home", {{"birthday_coupon_info", Json::Array{GrantAndAnnounce(request, *coupon, "お誕生日")}}}}};
});

const PageDataProvider page("/webview/birthday_caution.php", [](Request& request) -> Json::Object {
    const int date = BirthdayOf(request.user);
    return {{"month", date % kYears / kMonths}, {"day", date % kMonths}};
});

}  // namespace
