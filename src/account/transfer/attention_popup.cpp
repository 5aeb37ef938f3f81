// Popup that opens if the account was last used on another device. It asks whether the reader wants to
// continue here.

#include "account/transfer/tc_transfer_utility.h"
#include "account/transfer/texts.h"
#include "account/transfer/transferred_account.h"
#include "core/device/device_info.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"

namespace {

// The reader either takes the account over to this device or closes the popup and goes to the top
// scene without a transfer.
class AttentionPopup : public Component {
public:
    void TransferButton() { StartOnce(TakeAccount()); }

    void OnCloseButton() {
        // Ignores the tap while busy, so the scene doesn't change in the middle of a transfer.
        if (IsBusy()) return;
        CommonPopupManager::ClosePopup();
        CommonSceneManager::LoadSceneSync(SceneName::TopScene);
    }

private:
    Task<> TakeAccount() {
        const std::string user = Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID);
        // The ID, password and mail address are empty here: transfer_uid in the call's body names
        // the account.
        const auto outcome =
            co_await Tacet::TcTransferUtility::StartTransfer("", "", "", {{"transfer_uid", user}});
        if (outcome.accepted) {
            // Sends this device's identifier only after the transfer was accepted, and waits for
            // the call to end before the restart.
            co_await CommonWebRequest::Api(CairnConfig::API_IDFV_UPDATE,
                                           {{"device_uid", DeviceInfo::Idfv()}});
            co_await TransferredAccount::TellAndRestart();
        } else {
            // The popup stays open, so the reader can try again or close it.
            co_await CommonPopupManager::Tell(Message::TransferFailedMessage);
        }
    }
};

const auto type = ComponentType<AttentionPopup>("AttentionPopup")
                      .Method("TransferButton", &AttentionPopup::TransferButton)
                      .Method("OnCloseButton", &AttentionPopup::OnCloseButton);

}  // namespace
