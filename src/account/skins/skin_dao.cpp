/*
 * Loads the skins in one call and returns them in the order of their sort numbers.
 */
#include "account/skins/skin_dao.h"

#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"

Task<std::vector<SkinDto>> SkinDao::Using() {
    std::vector<SkinDto> skins;
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_SKIN);
    if (!data) co_return skins;
    Json::Reader reply(*data, "skins");
    if (!reply) co_await CommonSceneManager::ErrorScene();
    using enum Json::Rule;
    reply.Nullable("skin", ObjectAsList | IfFits | AtLeastOne).Into(skins);
    if (!reply.Ok()) co_await CommonPopupManager::Tell(Message::DataUnreadable);
    // Stable, so that equal numbers keep the reply's order: 2a, 1, 2b becomes 1, 2a, 2b.
    std::ranges::stable_sort(skins, {}, &SkinDto::sortNo);
    co_return skins;
}
