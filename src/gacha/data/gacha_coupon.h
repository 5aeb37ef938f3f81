// Coupons for the events: they take hearts off the price of a play.
#pragma once

#include "core/json/record.h"
#include "platform/device/date_time.h"
#include "state/master/master_dao.h"

// As the server numbers the kinds of coupons.
enum class GACHA_COUPON_TYPE { SINGLE = 3, MULTI = 7 };

struct GachaCouponDto : Json::Record {
    int mGetItemId = Optional("m_get_item_id");
    GACHA_COUPON_TYPE couponType = Optional("coupon_type");
    std::string name = Optional("name");
    int count = Optional("count");  // of these that the reader has
    std::string startDate = StartDate(Optional("start_date"));
    std::string endDate = Optional("end_date");  // in the year 9999: none
    std::string imageFileName = Optional("image_url");
    int discountPoint = Optional("discount_point");  // hearts

    std::string ImageUrl() const {
        return MasterDao::SetPathUrl(imageFileName, MasterDao::KEY::m_coupon,
                                     MasterDao::SUB_KEY::image_file_name);
    }

private:
    static std::string StartDate(std::string sent) {
        return sent == "0000-00-00 00:00:00" ? Dates::Text(Dates::Now()) : sent;
    }
};
