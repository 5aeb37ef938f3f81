/*
 * Loads the events and title filters of one tab afresh on each call.
 */
#include "gacha/data/gacha_event_list_dao.h"

#include "core/json/field.h"
#include "shell/calls/common_web_request.h"

Task<std::optional<GachaEventListDao>> GachaEventListDao::Using(TAB tab) {
    // Sends ACTIVE as 0 and BACK_NUMBER as 1, so the order of the enum matters to the server.
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GACHA_LIST,
                                                           {{"get_list_type", static_cast<int>(tab)}});
    if (!data || !data->is_object()) co_return std::nullopt;
    GachaEventListDao list;
    Json::Reader reply(*data, "gacha list");
    using enum Json::Rule;
    reply.Nullable("active_gacha_list", IfFits).Into(list.events);
    reply.Nullable("title_id_list", ObjectAsList | IfFits).Into(list.titleIdList);
    co_return list;
}
