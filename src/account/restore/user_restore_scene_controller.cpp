// The screen for readers whose account the server has deleted because they hadn't used it for more than a
// year. They can restore it with the stories that they own, or start again.

#include "account/transfer/tc_transfer_utility.h"
#include "account/transfer/texts.h"
#include "core/json/field.h"
#include "core/json/json.h"
#include "core/storage/session_data.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/resident/local_data.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"

namespace {

// Which account to restore: this device's, or the one to transfer.
constexpr int RESTORE_TYPE_TERMINAL = 1, RESTORE_TYPE_TRANSFER = 2;
// The only "restore_result" that counts as success.
constexpr int kRestored = 1;
// The length of one fade; ChangePanel makes two, so a change of panels takes 0.5 seconds.
constexpr float kFade = 0.25f;  // seconds

// Leads the reader through three panels: the announcement, the confirmation with the account's
// names, and the result. ShowAccount loads the names, then Restore revives the account and, if it
// comes from another device, Transfer moves it here. IsTransfer chooses between the two cases in
// each request and also decides what starting again means.
class UserRestoreSceneController : public Component {
public:
    // Only ChangePanel shows or hides these, so the layout must start with AnnouncePanel visible
    // and the others hidden.
    Ref<Object> AnnouncePanel, ConfirmPanel, ResultPanel;

    void OnRestoreButton() { StartOnce(ShowAccount()); }
    void OnResetButton() { StartOnce(BeginAnew()); }
    void OnYesButton() { StartOnce(Restore()); }
    void OnNoButton() { StartOnce(ChangePanel(ConfirmPanel, AnnouncePanel)); }
    void OnTopButton() { StartOnce(CommonSceneManager::LoadScene(SceneName::TopScene)); }

protected:
    void OnCreate() override {
        // Kept in members, because the requests and Transfer need both values later.
        privateCode_ = SessionData::Take(SessionDataKey::PRIVATE_CODE);
        password_ = SessionData::Take(SessionDataKey::PASSWORD);
        CommonSceneManager::AwakeScene();
        Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, "UserRestoreScene"));
    }

    void OnStart() override { Start(CommonSceneManager::StartScene()); }

private:
    // Only the code decides; a password alone doesn't make a transfer.
    bool IsTransfer() const { return !privateCode_.empty(); }

    // Both requests send the same fields, so the account that is restored is the one whose names
    // were shown.
    Task<Json::Tree> Ask(const char* path) const {
        Json::Object fields{{"restore_type", RESTORE_TYPE_TERMINAL}};
        if (IsTransfer())
            fields = {{"restore_type", RESTORE_TYPE_TRANSFER},
                      {"private_code", privateCode_},
                      {"password", password_}};
        return CommonWebRequest::Api(path, std::move(fields));
    }

    Task<> ShowAccount() {
        // The names stay in the panels, so a reader who taps No and then restores again causes no
        // second request. After a failed request the flag is still false, and the next tap asks
        // again.
        if (!isGetUserRestoreApiDone_) {
            const Json::Tree account = co_await Ask(CairnConfig::API_GET_USER_RESTORE_INFO);
            if (!account) co_return;
            isGetUserRestoreApiDone_ = true;
            ShowNames(*account);
        }
        co_await ChangePanel(AnnouncePanel, ConfirmPanel);
    }

    Task<> Restore() {
        const Json::Tree reply = co_await Ask(CairnConfig::API_USER_RESTORE);
        if (!reply) co_return;  // the reader has been told why, and can try again
        // A missing "restore_result" reads as 0 and so counts as a failure.
        if (Json::Reader(*reply, "restoration").Optional("restore_result").Or(0) != kRestored) {
            co_await CommonPopupManager::Tell(Message::AccountRestoreFailed);
            CommonWebRequest::OpenInquiry();
        } else if (IsTransfer()) {
            // The account is restored now but not yet on this device, so the result has to wait
            // for the transfer.
            co_await Transfer();
        } else {
            co_await ChangePanel(ConfirmPanel, ResultPanel);
        }
    }

    // Loops only while calls fail without an answer and the reader wants to retry. A refusal, or
    // no wish to retry, leads to the top scene; success leads to the result.
    Task<> Transfer() {
        while (true) {
            const auto outcome =
                co_await Tacet::TcTransferUtility::StartTransfer(privateCode_, password_, "");
            if (outcome.accepted) break;
            // No error but not accepted means that the server has refused, so the reader is told
            // and isn't asked to retry.
            const bool isAnswered = outcome.error == Tacet::TcHttpWebRequest::ErrorStatus::None;
            if (isAnswered) co_await CommonPopupManager::Tell(Message::TransferFailedMessage);
            // The && keeps the question from appearing after a refusal.
            const bool isAgain = !isAnswered && co_await CommonPopupManager::AskToRetry();
            if (isAgain) continue;
            co_await CommonSceneManager::LoadScene(SceneName::TopScene);
            co_return;
        }
        co_await CommonPopupManager::Tell(Message::TransferCompleteMessage);
        co_await ChangePanel(ConfirmPanel, ResultPanel);
    }

    // The reader doesn't want to restore the account. If it was to be transferred from another device, this
    // device keeps its own account. Otherwise, deletes this device's data after a confirmation, so that a new
    // account begins.
    Task<> BeginAnew() {
        if (IsTransfer()) {
            co_await CommonSceneManager::LoadScene(SceneName::TopScene);
            co_return;
        }
        const bool isWanted = co_await CommonPopupManager::Ask(
            Message::UserRestoreResetMessage, Message::Yes, Message::No, MessagePopup::DelayedButton::Left);
        if (!isWanted) co_return;
        // Must come before the top scene loads, or that scene would still find the old account's
        // data.
        DeleteLocalData();
        CommonSceneManager::LoadSceneSync(SceneName::TopScene);
    }

    Task<> ChangePanel(Ref<Object> from, Ref<Object> to) {
        TweenAlpha::Begin(*from, 1, 0, {.duration = kFade});
        // Begin doesn't wait, so this does; otherwise the panel would vanish before its fade is
        // seen.
        co_await Seconds{kFade};
        from->SetShown(false);
        to->SetShown(true);
        // Also brings back a panel that an earlier change has faded to 0, such as AnnouncePanel
        // after No.
        TweenAlpha::Begin(*to, 0, 1, {.duration = kFade});
        co_await Seconds{kFade};
    }

    // Fills both panels at once, because Restore reads no names from its own reply. Each panel
    // needs the three rows, each with a "Label".
    void ShowNames(const Json::Value& account) {
        Json::Reader reader(account, "account");
        const auto show = [&](const char* key, const char* row) {
            const std::string name = reader.Optional(key);
            for (const Ref<Object>& panel : {ConfirmPanel, ResultPanel})
                panel->Child(row)->Child("Label")->Get<Label>()->SetText(name);
        };
        show("nickname", "NickName");
        show("last_name", "LastName");
        show("first_name", "FirstName");
    }

    std::string privateCode_, password_;  // of the account to transfer; empty if there is none
    // Set only after a successful request, once per visit to this scene.
    bool isGetUserRestoreApiDone_ = false;
};

// The panels are registered under other names than their members, so renaming a member doesn't
// change these strings.
const auto type = ComponentType<UserRestoreSceneController>("UserRestoreSceneController")
                      .Field("announce", &UserRestoreSceneController::AnnouncePanel)
                      .Field("confirm", &UserRestoreSceneController::ConfirmPanel)
                      .Field("result", &UserRestoreSceneController::ResultPanel)
                      .Method("OnRestoreButton", &UserRestoreSceneController::OnRestoreButton)
                      .Method("OnResetButton", &UserRestoreSceneController::OnResetButton)
                      .Method("OnYesButton", &UserRestoreSceneController::OnYesButton)
                      .Method("OnNoButton", &UserRestoreSceneController::OnNoButton)
                      .Method("OnTopButton", &UserRestoreSceneController::OnTopButton);

}  // namespace
