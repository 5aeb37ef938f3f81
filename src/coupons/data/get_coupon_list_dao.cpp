/*
 * Asks the server for a story's coupons and the ID to buy it with, both from the reply's "coupons"
 * object; a failed call leaves the list empty and the ID 0.
 */
#include "coupons/data/get_coupon_list_dao.h"

#include "core/json/field.h"
#include "shell/calls/common_web_request.h"

Task<GetCouponListDao> GetCouponListDao::Using(int gstoryId) {
    GetCouponListDao answer;
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GET_COUPON_LIST, {{"m_gstory_id", gstoryId}});
    if (!data) co_return answer;
    Json::Reader reply(*data, "coupons");
    reply.Nullable("coupon_list", Json::Rule::ObjectAsList | Json::Rule::IfFits).Into(answer.getCouponList);
    reply.Nullable("m_exchange_get_item_id").Into(answer.mExchangeGetItemId);
    co_return answer;
}
