#include "shell/popups/update_message_popup.h"

#include "core/device/open_url_bridge.h"
#include "core/net/prefab_paths.h"
#include "core/net/tc_app_config.h"
#include "platform/scene/types.h"
#include "shell/popups/common_popup_manager.h"

void UpdateMessagePopup::OnOkButton() {
    OpenURLBridge::OpenURL(Tacet::TcAppConfig::STORE_PAGE);
    RepeatForceUpdateMessage();
}

void UpdateMessagePopup::RepeatForceUpdateMessage() {
    CommonPopupManager::ShowPopup(CairnConfig::POPUP_UPDATE_MESSAGE);
}

static const auto type = ComponentType<UpdateMessagePopup>("UpdateMessagePopup")
                             .Method("OnOkButton", &UpdateMessagePopup::OnOkButton);
