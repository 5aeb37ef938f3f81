/*
 * Fetches one item by its ID, and gives nothing if the call fails or the reply isn't a JSON
 * object.
 */
#include "gacha/data/item_detail_dao.h"

#include "core/json/lenient_reader.h"
#include "shell/calls/common_web_request.h"

Task<std::optional<ItemDetailDao>> ItemDetailDao::Using(int itemId) {
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GET_ITEM_DETAIL, {{"m_get_item_id", itemId}});
    if (!data || !data->is_object()) co_return std::nullopt;
    co_return Json::RepairedRecord<ItemDetailDao>(*data);
}
