/*
 * Loads an event's items and remembers the list for each event, to fall back on when a call fails.
 */
#include "gacha/data/gacha_event_item_list_dao.h"

#include "core/json/lenient_reader.h"
#include "shell/calls/common_web_request.h"

namespace {
ReaderState<std::map<int, GachaEventItemListDao>> known;  // lists loaded before; key: the event's ID
}

Task<GachaEventItemListDao> GachaEventItemListDao::Using(int gachaSeriesId) {
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GACHA_ITEM_LIST,
                                                           {{"m_gacha_series_id", gachaSeriesId}});
    const auto* event = GachaEventTopDao::Find(gachaSeriesId);
    GachaEventItemListDao& list = (*known)[gachaSeriesId];
    if (event && list.bannerImage.empty()) list.bannerImage = event->bannerImage;
    if (!data || !data->is_object()) co_return list;
    if (auto answer = Json::RepairedRecord<GachaEventItemListDao>(*data)) list = std::move(*answer);
    // Has to follow the assignment above, which replaces the whole record, including the items.
    Json::LenientReader(*data, "gacha items").Read("gacha_item_list", list.gachaItemList);
    // gachaEvent holds one event at a time, so the odds are stored only if it is this one.
    if (event) gachaEvent->odds.Read(*data);
    co_return list;
}
