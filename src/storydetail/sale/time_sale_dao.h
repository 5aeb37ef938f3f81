// The sale of one story, for some hours and only once.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "shared/rewards/coupon_records.h"

struct TimeSaleDto : Json::Record {
    int gstoryId = Optional("gstory_id");  // 0: there is no sale
    int titleId = Optional("title_id");
    std::string timeSaleLimit = Optional("time_sale_limit");  // when it ends, by the server's clock
    std::string nowTime = Optional("now_time");
    std::string gstoryName = Optional("gstory_name");
    bool isAutoViewFlag = Optional("auto_popup_flag", AsFlag);  // its popup has opened by itself before
    std::vector<CouponSaleCheckDto> couponInfoList;             // that fit the story
};

namespace TimeSaleDao {

// Of a story, or the one that the server names for 0. Nothing where the server hasn't answered.
Task<std::optional<TimeSaleDto>> Using(int gstoryId);
// The popup has opened by itself: it won't do so again.
Task<> SendParametersRequest(int gstoryId);

}  // namespace TimeSaleDao
