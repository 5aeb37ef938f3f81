#include "gacha/data/gacha_event_list_dao.h"

#include "core/json/good_records.h"
#include "shell/calls/common_web_request.h"

Task<std::optional<GachaEventListDao>> GachaEventListDao::Using(TAB tab) {
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GACHA_LIST,
                                                           {{"get_list_type", static_cast<int>(tab)}});
    if (!data || !data->is_object()) co_return std::nullopt;
    GachaEventListDao list;
    const Json::Part reply(*data, "gacha list");
    if (const auto* events = reply.List("active_gacha_list")) Json::TakeList(*events, list.events);
    if (const auto* titles = reply.List("title_id_list", Json::Rule::Members))
        Json::TakeList(*titles, list.titleIdList, Json::Rule::Members);
    co_return list;
}
