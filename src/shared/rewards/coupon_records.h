// Coupons and beginners' tickets in several server replies. Each record is a kind of coupon with the number
// that the reader has of it. A purchase with a coupon sends the record's id.
#pragma once

#include "core/json/record.h"
#include "platform/device/date_time.h"
#include "state/master/master_dao.h"

namespace CouponDetailDao {

enum class COUPON_TYPE {
    STORY = 1,        // lowers the price of a story, in points
    SWOONPICK,        // lowers the price of an answer in a story, in hearts
    GACHA,            // lowers the price of one play of a gacha, in hearts
    beginnerTicket1,  // this ticket and the next two open all stories for an hour
    beginnerTicket2,
    beginnerTicket3,
    GACHA_REPEAT,  // lowers the price of several plays at once, in hearts
};

inline bool IsBeginnerTicket(COUPON_TYPE type) {
    return type >= COUPON_TYPE::beginnerTicket1 && type <= COUPON_TYPE::beginnerTicket3;
}

}  // namespace CouponDetailDao

// A coupon that the reader has. Base class of all coupon records except BirthdayCouponListDto.
struct CouponCheckDto : Json::Record {
    int mGetItemId = Needed("m_get_item_id");  // id of the coupon
    CouponDetailDao::COUPON_TYPE couponType = Needed("coupon_type");
    std::string name = Needed("name");
    int count = Needed("count");  // how many of them the reader has
    std::string startDate = StartDate(Needed("start_date"));
    std::string endDate = Needed("end_date");    // the year 9999 means that it doesn't expire
    std::string imageUrl = Needed("image_url");  // file name of the picture

    std::string ImageUrl() const {
        return MasterDao::SetPathUrl(imageUrl, MasterDao::KEY::m_coupon, MasterDao::SUB_KEY::image_file_name);
    }
    bool IsBeginnerTicket() const { return CouponDetailDao::IsBeginnerTicket(couponType); }

private:
    // Coupons without a start date are valid from now on.
    static std::string StartDate(std::string sent) {
        return sent.starts_with("0000-00-00") ? Dates::Text(Dates::Now()) : sent;
    }
};
using CouponSaleCheckDto = CouponCheckDto;  // a coupon for a story in a time sale
using GetCouponListDto = CouponCheckDto;    // one coupon to choose before buying a story

// A coupon for the story whose popup is open.
struct CouponInfoDto : CouponCheckDto {
    int limitHours = Optional("hours");      // hours left to use a ticket
    int limitMinutes = Optional("minutes");  // minutes left, in addition to the hours
};

// A coupon that lowers the price of an answer in the current story.
struct SwCouponInfoDto : CouponCheckDto {
    int discountPoint = Needed("discount_point");  // reduction of the price, in hearts
};

// A coupon that the reader has, with its description.
struct CouponListDto : CouponCheckDto {
    std::string getDate = Needed("get_latest_date");  // when the reader got the latest one
    std::string caption = Needed("caption");
    bool expiredFlag = IsOver(endDate);

private:
    static bool IsOver(const std::string& date) {
        const auto end = Dates::Parse(date);
        return end && Dates::Now() > *end;
    }
};

// A coupon for the reader's birthday that hasn't been announced yet.
struct BirthdayCouponListDto : Json::Record {
    int mGetItemId = Needed("m_get_item_id");  // id of the coupon
    CouponDetailDao::COUPON_TYPE couponType = Needed("coupon_type");
    std::string conditionType = Needed("condition_type");  // the occasion for the coupon, as a text
    std::string couponName = Needed("coupon_name");
    int count = Needed("count");  // how many of them the reader gets
};
