// Popup to transfer an account to this device, with its ID and password or through the passport account that
// is linked to it.

#include "account/transfer/tc_transfer_utility.h"
#include "account/transfer/tessera_webview_popup.h"
#include "account/transfer/texts.h"
#include "account/transfer/transferred_account.h"
#include "core/json/number.h"
#include "core/storage/session_data.h"
#include "platform/scene/component_types.h"
#include "platform/ui/controls/input_field.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/reports.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "state/master/function_dao.h"
#include "state/user/user_dao.h"

namespace {

// False without a reply or if the reply isn't an object, so callTransferAPI() then reports a plain
// failure. Only a user_delete_flag of 1 leads to the scene that restores the account.
bool IsDeleted(const Json::Tree& reply) {
    const Json::Object* data = reply ? reply->if_object() : nullptr;
    return data && Json::NumberIn(*data, "user_delete_flag") == 1;
}

// Both buttons first find out through LosesAccount() whether the current account would be lost.
// Submit() then puts the warning into its own question, while OpenPassport() hands the result to
// the web page, which warns the reader.
class TransferPopup : public Component {
public:
    Ref<InputField> transfer_input_id, transfer_input_password;

    void OnSubmitButton() {
        LogTap("Submit");
        const std::string &id = transfer_input_id->Text(), &password = transfer_input_password->Text();
        if (id.empty() || password.empty())
            CommonPopupManager::ShowSmallPopupMessage(Message::TransferInfoNotInputMessage);
        else
            Start(Submit(id, password));
    }

    void OnTesseraButton() {
        LogTap("Tessera Transfer");
        Start(OpenPassport());
    }

protected:
    void OnCreate() override {
        const bool hasPassports = FunctionDao::Singleton().isEnableLeadBanner();
        SetText(Host(), "ScrollPanel/Sections/Message1",
                hasPassports ? Message::TransferPopupTransferBottomMessage
                             : Message::TransferPopupBottomMessageShort);
        SetShown(Host(), "ScrollPanel/Sections/TesseraInfo", hasPassports);
        // Comes after the texts and the visibility are set, because both change how much room the
        // sections take.
        Host().First<Table>()->Reposition();
        // Not awaited, so the popup can be used at once. If the reader taps a button before the
        // answer is there, isRegistered_ is still false and LosesAccount() asks again.
        Start(AskForStatus());
    }

private:
    Task<> AskForStatus() {
        const Json::Tree reply = co_await CommonWebRequest::Api(CairnConfig::API_GET_USER_TRANSFER_STATUS);
        // Without a reply, isRegistered_ keeps its value.
        if (reply) Json::Reader(*reply, "transfer status").Optional("is_registered").Into(isRegistered_);
    }

    // True unless the account is known to have a transfer ID or a passport account. If the
    // repeated request fails as well, the status stays unknown and the result is true, so the
    // reader gets the warning.
    Task<bool> LosesAccount() {
        const auto isSafe = [this] { return isRegistered_ || User().tesseraJoinFlag; };
        // The reader may have registered the account on the page above this popup.
        if (!isSafe()) co_await AskForStatus();
        // Evaluated anew, because AskForStatus() may have set isRegistered_ in the meantime.
        co_return !isSafe();
    }

    // Takes copies of the texts: the coroutine goes on after OnSubmitButton() has returned, and
    // must use the ID that the question showed even if the input field changes.
    Task<> Submit(std::string id, std::string password) {
        std::string question = fmt::format(Message::TransferConfirmMessage, id);
        if (co_await LosesAccount()) question += Message::TransferLosesAccountMessage;
        const bool isWanted = co_await CommonPopupManager::Ask(question, Message::Yes, Message::No,
                                                               MessagePopup::DelayedButton::Left);
        if (isWanted) co_await callTransferAPI(id, password);
    }

    Task<> callTransferAPI(std::string id, std::string password) {
        const auto outcome = co_await Tacet::TcTransferUtility::StartTransfer(id, password, "");
        if (outcome.accepted) {
            co_await TransferredAccount::TellAndRestart();
        } else if (IsDeleted(outcome.data)) {
            // Stored before the scene changes, because the ID and the password otherwise exist
            // only in this coroutine.
            SessionData::Set(SessionDataKey::PRIVATE_CODE, id);
            SessionData::Set(SessionDataKey::PASSWORD, password);
            co_await CommonSceneManager::LoadScene(SceneName::UserRestoreScene);
        } else {
            co_await CommonPopupManager::Tell(Message::TransferFailedMessage);
        }
    }

    Task<> OpenPassport() {
        const bool isLost = co_await LosesAccount();
        TesseraWebviewPopup::Open(isLost);
    }

    // For "Submit", the log gets "TRANSFER : Submit". The call is started but not awaited, so a
    // slow log doesn't hold up the button's action.
    void LogTap(const char* button) {
        Start(LogCallDao::DoLogCallPostAPI(fmt::format(Message::TapTransfer, button),
                                           LogCallDao::LOG_TYPE::TAPLOG));
    }

    bool isRegistered_ = false;  // the current account has an ID and a password for transfers
};

const auto type = ComponentType<TransferPopup>("TransferPopup")
                      .Field("id", &TransferPopup::transfer_input_id)
                      .Field("password", &TransferPopup::transfer_input_password)
                      .Method("OnSubmitButton", &TransferPopup::OnSubmitButton)
                      .Method("OnTesseraButton", &TransferPopup::OnTesseraButton);

}  // namespace
