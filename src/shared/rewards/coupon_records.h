// Coupons and beginners' tickets, as the replies that speak of them list them. One holding is a kind of
// coupon and how many the reader has of it; its id goes with the purchase that uses one.
#pragma once

#include "core/json/record.h"
#include "platform/device/date_time.h"
#include "state/master/master_dao.h"

namespace CouponDetailDao {

enum class COUPON_TYPE {
    STORY = 1,  // takes points off a story
    SWOONPICK,  // takes hearts off a choice within a story
    GACHA,      // a single play
    beginnerTicket1,
    beginnerTicket2,
    beginnerTicket3,
    GACHA_REPEAT,  // several plays at once
};

// Opens everything for an hour.
inline bool IsBeginnerTicket(COUPON_TYPE type) {
    return type >= COUPON_TYPE::beginnerTicket1 && type <= COUPON_TYPE::beginnerTicket3;
}

}  // namespace CouponDetailDao

// What they all tell.
struct CouponCheckDto : Json::Record {
    int mGetItemId = Needed("m_get_item_id");
    CouponDetailDao::COUPON_TYPE couponType = Needed("coupon_type");
    std::string name = Needed("name");
    int count = Needed("count");
    std::string startDate = StartDate(Needed("start_date"));
    std::string endDate = Needed("end_date");  // in the year 9999: never
    std::string imageUrl = Needed("image_url");

    std::string ImageUrl() const {
        return MasterDao::SetPathUrl(imageUrl, MasterDao::KEY::m_coupon, MasterDao::SUB_KEY::image_file_name);
    }
    bool IsBeginnerTicket() const { return CouponDetailDao::IsBeginnerTicket(couponType); }

private:
    // Those without a start can be used from now on.
    static std::string StartDate(std::string sent) {
        return sent == "0000-00-00 00:00:00" ? Dates::Text(Dates::Now()) : sent;
    }
};
using CouponSaleCheckDto = CouponCheckDto;
using GetCouponListDto = CouponCheckDto;

// For the story whose popup is open.
struct CouponInfoDto : CouponCheckDto {
    int limitHours = Optional("hours");  // until a ticket can't be used any more
    int limitMinutes = Optional("minutes");
};

// For a choice within the story that is being read.
struct SwCouponInfoDto : CouponCheckDto {
    int discountPoint = Needed("discount_point");  // hearts
};

// Any that the reader owns.
struct CouponListDto : CouponCheckDto {
    std::string getDate = Needed("get_latest_date");
    std::string caption = Needed("caption");
    bool expiredFlag = IsOver(endDate);

private:
    static bool IsOver(const std::string& date) {
        const auto end = Dates::Read(date);
        return end && Dates::Now() > *end;
    }
};

// Given for the reader's birthday, and not announced yet.
struct BirthdayCouponListDto : Json::Record {
    int mGetItemId = Needed("m_get_item_id");
    CouponDetailDao::COUPON_TYPE couponType = Needed("coupon_type");
    std::string conditionType = Needed("condition_type");  // the occasion
    std::string couponName = Needed("coupon_name");
    int count = Needed("count");
};
