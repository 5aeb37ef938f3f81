// Tells the reader that the app is too old for the server. The popup can't be closed: it is still open if the
// reader returns from the store without the new version.

#include "core/device/open_url_bridge.h"
#include "core/net/tc_app_config.h"
#include "platform/scene/component_types.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"

namespace {

class UpdateMessagePopup : public Component {
public:
    static void RepeatForceUpdateMessage() {
        CommonPopupManager::ShowPopup(CairnConfig::POPUP_UPDATE_MESSAGE);
    }

    void OnOkButton() {
        OpenURLBridge::OpenURL(Tacet::TcAppConfig::STORE_PAGE);
        RepeatForceUpdateMessage();
    }
};

const auto type = ComponentType<UpdateMessagePopup>("UpdateMessagePopup")
                      .Method("OnOkButton", &UpdateMessagePopup::OnOkButton);

}  // namespace
