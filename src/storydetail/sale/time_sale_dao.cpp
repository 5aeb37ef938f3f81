/*
 * Loads a sale together with its coupons, and reports to the server that a sale's popup was shown.
 */
#include "storydetail/sale/time_sale_dao.h"

#include "core/json/field.h"
#include "shell/calls/common_web_request.h"

Task<std::optional<TimeSaleDto>> TimeSaleDao::Using(int gstoryId) {
    Json::Object fields;
    // The field is left out for 0, which lets the server choose the story.
    if (gstoryId > 0) fields["m_gstory_id"] = gstoryId;
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_USER_TIME_SALE, fields);
    if (!data) co_return std::nullopt;
    TimeSaleDto sale;
    using enum Json::Rule;
    // Without sale data, the defaults remain: the caller gets a value with gstoryId 0, not an
    // empty result.
    Json::Reader(*data, "time sale").Nullable("time_sale_data", IfFits).Into(sale);
    // The coupons lie next to the sale's data in the reply, not inside it, so they need a second
    // reader.
    Json::Reader(*data, "coupons")
        .Nullable("story_coupon_list", ObjectAsList | IfFits)
        .Into(sale.couponInfoList);
    co_return sale;
}

Task<> TimeSaleDao::SendParametersRequest(int gstoryId) {
    co_await CommonWebRequest::Api(CairnConfig::API_USER_TIME_SALE_POPUP_FLAG_CHANGE,
                                   {{"m_gstory_id", gstoryId}});
}
