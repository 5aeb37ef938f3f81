// The sale of one story, for some hours and only once.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "shared/rewards/coupon_records.h"

struct TimeSaleDto : Json::Record {
    int gstoryId = Optional("gstory_id");  // 0: there is no sale
    int titleId = Optional("title_id");
    std::string timeSaleLimit = Optional("time_sale_limit");  // end of the sale, in the server's time
    std::string nowTime = Optional("now_time");               // the server's time when it replied
    std::string gstoryName = Optional("gstory_name");
    // Whether the sale's popup has already opened by itself.
    bool isAutoViewFlag = Optional("auto_popup_flag", AsFlag);
    std::vector<CouponSaleCheckDto> couponInfoList;
};

namespace TimeSaleDao {

// Loads the sale of a story; for 0, the server chooses the story. Returns nothing if the request fails.
Task<std::optional<TimeSaleDto>> Using(int gstoryId);
// Tells the server that the popup has opened without a tap, so that this happens only once.
Task<> SendParametersRequest(int gstoryId);

}  // namespace TimeSaleDao
