/*
 * Loads one page of posted items together with the reader's addresses. Using() sends the request
 * and passes the reply to Read(), which yields nothing if the reply doesn't have the expected
 * form.
 */
#include "account/address/delivery_info_dao.h"

#include "platform/device/date_time.h"
#include "shell/calls/common_web_request.h"
#include "shell/scenes/common_scene_manager.h"
#include "state/user/user_dao.h"

// The limit itself still counts, as equal times pass. If either date can't be parsed, the address
// can't be changed.
bool DeliveryInfoDto::CanChangeAddress() const {
    const auto limit = Dates::Parse(inputLimitDate), now = Dates::Parse(User().nowDateTime);
    return limit && now && *limit >= *now;
}

namespace {

std::optional<DeliveryInfoDao> Read(const Json::Value& data) {
    DeliveryInfoDao info;
    Json::Reader reply(data, "post");
    using enum Json::Rule;
    reply.Nullable("privacy_info_list", IfFits | OrBlank | AllOrNothing).Into(info.privacyInfoList);
    reply.Nullable("delivery_item_list", IfFits | OrBlank | AllOrNothing).Into(info.deliveryInfoList);
    reply.Nullable("history_count").Into(info.historyCount);
    return reply.Ok() ? std::optional(std::move(info)) : std::nullopt;
}

}  // namespace

Task<std::optional<DeliveryInfoDao>> DeliveryInfoDao::Using(int page) {
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GET_DELIVERY_ITEM, {{"page", page}});
    if (!data) co_return std::nullopt;
    if (auto info = Read(*data)) co_return info;
    // A failed call has returned above without this scene, because the reader has been told by
    // then.
    co_await CommonSceneManager::ErrorScene();
    co_await Seconds{1};
    co_return std::nullopt;
}
