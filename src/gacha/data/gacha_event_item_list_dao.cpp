#include "gacha/data/gacha_event_item_list_dao.h"

#include "core/json/good_records.h"
#include "shell/calls/common_web_request.h"

Task<std::optional<GachaEventItemListDao>> GachaEventItemListDao::Using(int gachaSeriesId) {
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GACHA_ITEM_LIST,
                                                           {{"m_gacha_series_id", gachaSeriesId}});
    if (!data || !data->is_object()) co_return std::nullopt;
    auto list = Json::MendedRecord<GachaEventItemListDao>(*data);
    const Json::Part reply(*data, "gacha items");
    if (const auto* items = reply.List("gacha_item_list"); items && list)
        Json::TakeList(*items, list->gachaItemList);
    if (GachaEventTopDao::Find(gachaSeriesId)) gachaEvent->odds.Take(*data);
    co_return list;
}
