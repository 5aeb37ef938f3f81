/*
 * Loads a bundle with one request and sorts the reply into the parts of BundleDetailDao. Without a
 * readable price the load fails, and the reader is told here. The story IDs and room items are
 * kept in maps, so that the popup can look them up for each entry of the item list.
 */
#include "shop/bundles/bundle_detail_dao.h"

#include "core/json/lenient_reader.h"
#include "core/json/number.h"
#include "core/net/api_paths.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"

namespace {

constexpr std::pair<const char*, int> kClosetLists[] = {
    {"dress_list", BundleDetailDao::GET_ITEM_TYPE_ROOM_DRESS},
    {"comment_pack_list", BundleDetailDao::GET_ITEM_TYPE_ROOM_COMMENT},
    {"bg_image_list", BundleDetailDao::GET_ITEM_TYPE_ROOM_BG_IMAGE},
    {"bgm_list", BundleDetailDao::GET_ITEM_TYPE_BGM}};

}  // namespace

Task<std::optional<BundleDetailDao>> BundleDetailDao::Using(int bundleId) {
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GET_BUNDLE_DETAIL, {{"m_bundle_id", bundleId}});
    if (!data) co_return std::nullopt;
    const Json::Object* reply = data->if_object();
    const Json::Value* price = reply ? reply->if_contains("bundle_info") : nullptr;
    auto info = price ? Json::To<std::optional<BundleItemInfoDto>>(*price) : std::nullopt;
    if (!info) {
        co_await CommonPopupManager::Tell(Message::ApiErrorUnknown);
        co_return std::nullopt;
    }
    BundleDetailDao detail;
    detail.bundleItemInfo = std::move(*info);
    detail.bundleItemList = Json::ValidRecords<BundleItemDto>(*data, "bundle_item_list");
    const Json::Value* stories = reply->if_contains("gstory_list");
    // JSON keys are text, so the item ID is converted first: "12": 345 becomes
    // getItemGstoryDic[12] = 345.
    if (stories && stories->is_object())
        for (const auto& [item, story] : stories->get_object())
            detail.getItemGstoryDic[Json::Number(item)] = Json::To<int>(story);
    // The name of the list decides the category, which is half of the key. If a list repeats an
    // item, the last entry wins.
    for (const auto& [list, category] : kClosetLists)
        for (ClosetItemDto& item : Json::ValidRecords<ClosetItemDto>(*data, list))
            detail.closetItemDic[{category, item.getItemId}] = std::move(item);
    co_return detail;
}
