/*
 * Fills one coupon's row with its picture, name, number and period of use, which is worked out
 * from the coupon's two date texts.
 */
#include "coupons/owned/coupon_row.h"

#include "coupons/texts.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"

namespace {

constexpr int kNever = 9999;  // the year in dates of coupons that never expire

std::string UseLimit(const CouponCheckDto& coupon, bool isExpired) {
    if (isExpired) return Message::CouponUseLimitOut;
    const auto start = Dates::Parse(coupon.startDate), end = Dates::Parse(coupon.endDate);
    // A date that can't be parsed leaves the line empty.
    if (!start || !end) return "";
    const int from = Dates::DateNumber(*start), to = Dates::DateNumber(*end);
    // Date numbers hold year, month and day as digits: 20250307 gives 2025, 3 and 7. An end in
    // year 9999 selects the text without a last day.
    if (to / 10000 == kNever)
        return fmt::format(Message::CouponUseLimitless, from / 10000, from / 100 % 100, from % 100);
    return fmt::format(Message::CouponUseLimit, from / 10000, from / 100 % 100, from % 100, to / 10000,
                       to / 100 % 100, to % 100);
}

}  // namespace

void CouponRow::Fill(const Object& row, const CouponCheckDto& coupon, bool isExpired) {
    FadeInPicture(*row.Child("Texture"), coupon.ImageUrl(), row.Child("Own"));
    SetText(row, "Name", coupon.name);
    SetText(row, "Count", fmt::format(Message::CouponCountNumber, coupon.count));
    SetText(row, "UseLimit", UseLimit(coupon, isExpired));
}
