/*
 * Loads a gacha event into the shared gachaEvent, which holds the event with its coupons and odds.
 * Using sets the ID first and then fills in what the reply contains; Find gives the event out only
 * under that ID.
 */
#include "gacha/data/gacha_event_top_dao.h"

#include "core/json/lenient_reader.h"
#include "shell/calls/common_web_request.h"

void GachaOdds::Read(const Json::Value& data) {
    const Json::Object* all = data.if_object();
    const Json::Value* shares = all ? all->if_contains("gacha_item_odds") : nullptr;
    // Without odds in the data, those read before stay.
    if (!shares) return;
    Json::Reader reader(*shares, "gacha odds");
    for (const auto& [key, share] :
         {std::pair{"odds_normal", &normal}, {"odds_rare", &rare}, {"odds_sr", &superRare}})
        if (auto value = reader.Nullable(key)) value.Into(*share);
}

namespace {

// Adds missing fields as null: CouponCheckDto requires them, but an event's coupons may lack them.
Json::Value Completed(Json::Value coupons) {
    // emplace adds a field only where it is missing, so values from the server are kept.
    for (Json::Value& coupon : coupons.get_array()) {
        if (!coupon.is_object()) continue;
        for (const char* key :
             {"m_get_item_id", "coupon_type", "name", "count", "start_date", "end_date", "image_url"})
            coupon.get_object().emplace(key, nullptr);
    }
    return coupons;
}

}  // namespace

Task<bool> GachaEventTopDao::Using(int mGachaSeriesId) {
    // Another event's data are dropped before the call. Data of the same event stay, so a failed
    // call can still return true.
    if (gachaEvent->eventId != mGachaSeriesId) *gachaEvent = {.eventId = mGachaSeriesId};
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GACHA_TOP, {{"m_gacha_series_id", mGachaSeriesId}});
    if (!data || !data->is_object()) co_return Find(mGachaSeriesId) != nullptr;
    gachaEvent->odds.Read(*data);
    const Json::LenientReader reply(*data, "gacha event");
    if (const Json::Value* coupons = reply.FindList("gacha_coupon_list"))
        Json::ReadList(Completed(*coupons), gachaEvent->gachaCouponList);
    if (auto event = Json::To<std::optional<GachaEventTopDto>>(*data)) gachaEvent->event = std::move(event);
    co_return Find(mGachaSeriesId) != nullptr;
}

// The pointer leads into gachaEvent: don't keep it across a call of Using, which may replace the
// event.
GachaEventTopDto* GachaEventTopDao::Find(int mGachaSeriesId) {
    const bool isThis = gachaEvent->eventId == mGachaSeriesId && gachaEvent->event;
    return isThis ? &*gachaEvent->event : nullptr;
}
