#include "account/restore/user_restore_scene_controller.h"

#include "core/json/field.h"
#include "core/storage/session_data.h"
#include "platform/scene/types.h"
#include "platform/ui/ui.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/startup/local_data.h"
#include "shell/texts/message.h"

namespace {

constexpr int RESTORE_TYPE_TERMINAL = 1;  // the account of this device
constexpr int kRestored = 1;
constexpr float kFade = 0.25f;  // seconds

Task<Json::Tree> Ask(const char* path) {
    return CommonWebRequest::Api(path, {{"restore_type", RESTORE_TYPE_TERMINAL}});
}

}  // namespace

void UserRestoreSceneController::OnCreate() {
    SessionData::Delete(SessionDataKey::RESTORE_TYPE);
    CommonSceneManager::AwakeScene();
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, "UserRestoreScene"));
}

void UserRestoreSceneController::OnStart() { Start(CommonSceneManager::StartScene()); }

void UserRestoreSceneController::OnRestoreButton() { Act(ShowAccount()); }
void UserRestoreSceneController::OnYesButton() { Act(Restore()); }
void UserRestoreSceneController::OnNoButton() { Act(ChangePanel(ConfirmPanel, AnnouncePanel)); }
void UserRestoreSceneController::OnTopButton() { Act(CommonSceneManager::LoadScene(SceneName::TopScene)); }

// A panel that fades takes no taps.
void UserRestoreSceneController::Act(Task<> task) {
    if (!isChanging) Start(std::move(task));
}

void UserRestoreSceneController::OnResetButton() {
    if (isChanging) return;
    DeleteLocalData();
    CommonSceneManager::LoadSceneSync(SceneName::TopScene);
}

Task<> UserRestoreSceneController::ShowAccount() {
    if (!isGetUserRestoreApiDone) {
        const Json::Tree account = co_await Ask(CairnConfig::API_GET_USER_RESTORE_INFO);
        if (!account) co_return;
        isGetUserRestoreApiDone = true;
        ShowNames(*account);
    }
    co_await ChangePanel(AnnouncePanel, ConfirmPanel);
}

void UserRestoreSceneController::ShowNames(const Json::Value& account) {
    Json::Reader reader(account, "account");
    const auto show = [&](const char* key, const char* row) {
        const std::string name = reader.Optional(key).Or(std::string());
        for (const Ref<Object>& panel : {ConfirmPanel, ResultPanel})
            panel->Child(row)->Child("Label")->Get<Label>()->SetText(name);
    };
    show("nickname", "NickName");
    show("last_name", "LastName");
    show("first_name", "FirstName");
}

Task<> UserRestoreSceneController::Restore() {
    const Json::Tree reply = co_await Ask(CairnConfig::API_USER_RESTORE);
    if (reply && Json::Reader(*reply, "restoration").Optional("restore_result").Or(0) == kRestored) {
        co_await ChangePanel(ConfirmPanel, ResultPanel);
        co_return;
    }
    co_await CommonPopupManager::Tell(Message::AccountRestoreFailed);
    CommonWebRequest::OpenInquiry();
}

Task<> UserRestoreSceneController::ChangePanel(Ref<Object> from, Ref<Object> to) {
    isChanging = true;
    TweenAlpha::Begin(*from, 1, 0, {.duration = kFade});
    co_await Seconds{kFade};
    from->SetShown(false);
    to->SetShown(true);
    TweenAlpha::Begin(*to, 0, 1, {.duration = kFade});
    co_await Seconds{kFade};
    isChanging = false;
}

static const auto type = ComponentType<UserRestoreSceneController>("UserRestoreSceneController")
                             .Field("announce", &UserRestoreSceneController::AnnouncePanel)
                             .Field("confirm", &UserRestoreSceneController::ConfirmPanel)
                             .Field("result", &UserRestoreSceneController::ResultPanel)
                             .Method("OnRestoreButton", &UserRestoreSceneController::OnRestoreButton)
                             .Method("OnResetButton", &UserRestoreSceneController::OnResetButton)
                             .Method("OnYesButton", &UserRestoreSceneController::OnYesButton)
                             .Method("OnNoButton", &UserRestoreSceneController::OnNoButton)
                             .Method("OnTopButton", &UserRestoreSceneController::OnTopButton);
