/*
 * Runs the title screen from its creation until the reader leaves it. OnCreate starts one chain of
 * coroutines, which loads the account, registers the reader if necessary, fetches the server's
 * data and ends by showing the popups and the start button. Meanwhile, OnUpdate waits for two
 * flags, one for the end of that chain and one for the terms, before it follows a link or a
 * shortcut. The link stays in the session data until then, and moves to linkLeft if the scene is
 * destroyed before the chain is complete.
 */
#include "shell/startup/top_scene_controller.h"

#include "core/device/adjust_settings.h"
#include "core/device/tc_permission_utility.h"
#include "core/device/tc_plugin.h"
#include "core/sound/tc_sound_utility.h"
#include "core/storage/file_utility.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/run_state.h"
#include "platform/scene/component_types.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log.h"
#include "shell/calls/refresh_user.h"
#include "shell/language/translations.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/purchases/purchases.h"
#include "shell/resident/feature_hooks.h"
#include "shell/resident/resident_object.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/scenes/set_resolution.h"
#include "shell/startup/birthday_push.h"
#include "shell/startup/master_data.h"
#include "shell/startup/notices.h"
#include "shell/startup/tc_user_register_utility.h"
#include "shell/startup/tc_wake_up.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "state/master/master_dao.h"
#include "state/replies.h"
#include "state/user/user_dao.h"

using Tacet::TcPermanentData::KEY;

namespace {

constexpr float kMusicFade = 0.2f;  // seconds

// The link with which the app was started, if the start was interrupted, for example by a lost connection.
// The next start opens the link.
RunState<std::string> linkLeft;

bool IsSet(SessionKey<bool> flag) { return SessionData::Get<bool>(flag); }
// Only looks at the link and leaves it in place, because OnUpdate takes it later.
bool HasLink() { return !SessionData::Get(SessionDataKey::DEEP_LINK_URI).empty(); }

// The permission is marked as checked before the request, so a refusal doesn't lead to a second
// one: the next call returns at the first test.
Task<> AskForNotifications() {
    using namespace Tacet::TcPermissionUtility;
    constexpr auto permission = AndroidPermission::POST_NOTIFICATIONS;
    const std::string name(EnumName(permission));
    if (GetPermissionChecked(name)) co_return;
    SetPermissionChecked(name, true);
    if (IsPermissionGranted(permission)) co_return;
    Tacet::TcPlugin::ShowDialogToRequestPermission(permission);
    co_await RequestPermission(permission);
}

// Two of the limits come from MasterDao, which LoadServerState resets and loads again, so this
// must run after it.
void CleanCaches() {
    FileUtility::CheckWeeklyDirectory(MasterDao::MCacheKeepDays());
    FileUtility::CheckDailyDirectory();
    FileUtility::CheckSizeDirectory(MasterDao::MCacheSizeLimit());
}

}  // namespace

void TopSceneController::OnCreate() {
    CommonWebRequest::GetLoadingPanel()->Visible();
    SessionData::DeleteAll();
    // Must follow DeleteAll, which would erase the link. The exchange empties linkLeft, so a link
    // is restored only once. If none was left, the stored text is empty and HasLink returns false.
    SessionData::Set(SessionDataKey::DEEP_LINK_URI, std::exchange(*linkLeft, {}));
    SetResolution::Set(SetResolution::Resolution::Portrait);
    CommonSceneManager::AwakeScene();
    MakeResident("PushNotificationAchievement", "PushNotificationAchievementController");
    MakeResident("LoadStory", "LoadStory");
    MakeResident("DeepLink", "DeepLinkController");
    MakeResident("IronSourceManager", "IronSourceManager");
    // ImageDisp shows the picture, the label and the control panel again, and ShowStartButton
    // shows the button.
    for (const char* name : {"Loading", "Texture", "UinfoLabel", "ButtonStart"}) Child(name).SetShown(false);
    ControlPanel->SetShown(false);
    Tacet::TcSoundUtility::Stop(Tacet::TcSoundUtility::SoundType::BGM, kMusicFade);
    Start(StartTask());
}

void TopSceneController::OnDestroy() {
    // The next OnCreate deletes the session data, so a link that hasn't been followed must be kept
    // elsewhere.
    if (!isFinishTask_) linkLeft = SessionData::Get(SessionDataKey::DEEP_LINK_URI);
}

Task<> TopSceneController::StartTask() {
    // Must come before TcWakeUp, which registers a reader who has no account: an existing account
    // has to be found first.
    co_await LoadAccount();
    co_await Tacet::TcWakeUp::StartTask();
    co_await AskForNotifications();
    AdjustSettings::TrackEventWakeUp();
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, "TopScene"));
    co_await CommonWebRequest::Api(CairnConfig::API_COMEBACK_BONUS_REGIST);
    co_await LoadServerState();
    co_await MTranslateDao::Using(MTranslateDao::TYPE_TITLE_CAPTION);
    co_await Purchases::Redeem(Purchases::StoreGift::Promotions);
    // With a shortcut or a link, the reader is about to go elsewhere, so the picture isn't loaded
    // and the parts hidden in OnCreate stay hidden.
    if (!IsSet(SessionDataKey::THREED_TOUCH_START_FLAG) && !HasLink()) {
        Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_TUTORIAL, EventLogDao::CurrentScreenName(),
                                         "", "", "|status=ムービー再生|"));
        SetTopImage();
    }
    co_await PlsitFraudcheck();
    co_await StartNext();
}

Task<> TopSceneController::LoadServerState() {
    featureHooks->ResetRankings();
    while (true) {
        // A retry mustn't build on what a failed round has loaded.
        MasterDao::Reset();
        const Json::Tree user = co_await CommonWebRequest::RefreshUser();
        const bool hasCatalogue = co_await LoadMasterData();
        // Both calls have been awaited by now, whatever the first one returned. The registration
        // is tested again because it can be gone after them.
        if (user && hasCatalogue && HasServerState() && Tacet::TcUserRegisterUtility::IsRegistered())
            co_return;
        const bool isAgain = co_await CommonPopupManager::AskToRetry();
        if (!isAgain) {
            // Loading the scene again repeats the whole start. The endless wait keeps this
            // coroutine from returning to StartTask, which would go on without the server's data.
            CommonSceneManager::LoadSceneSync(SceneName::TopScene);
            while (true) co_await NextFrame{};  // until this scene ends
        }
        // Without this, the test for the registration would fail again in the next round.
        if (!Tacet::TcUserRegisterUtility::IsRegistered()) co_await Tacet::TcWakeUp::StartTask();
    }
}

// After a start through the shortcut, it returns before the popups and the start button.
// isFinishTask_ then stays false, so OnUpdate does nothing.
Task<> TopSceneController::StartNext() {
    ShowIdentity();
    Start(CommonSceneManager::StartScene());
    co_await CheckDeviceShortage();
    Child("ControlPanel/Button/Ballon").SetShown(!User().tesseraJoinFlag);
    // The app was started through the shortcut to the last story.
    if (IsSet(SessionDataKey::THREED_TOUCH_START_FLAG)) co_return featureHooks->ContinueLastStory();
    // With a link, the reader sees only the terms, if they still have to agree, and OnUpdate then
    // follows the link.
    if (!HasLink()) ShowNotices();
    SetBirthdayPush();
    ShowPolicyPopup();
    CleanCaches();
    ShowStartButton();
}

void TopSceneController::ShowIdentity() {
    ZephTransferPopup->Child("Label")->Get<Label>()->SetText(Message::TopBuyDataTransferLable);
    ZephTransferPopup->SetShown(MasterDao::MShowZephTransferButton() == 1);
    UinfoLabel->SetColor(kWhite);
    // For example, the id 42 and the version 1.2.0 give "42_1.2.0".
    UinfoLabel->SetText(fmt::format(Message::TopVersion, Tacet::TcPermanentData::GetData(KEY::UID),
                                    Tacet::TcPlugin::GetAppliVersion()));
}

// The two started coroutines wait until the transfer reminder and the terms are closed, so their
// pages appear last, whatever the order here. TransferPopupRemind has to run in any case: it sets
// a flag without which they would wait forever.
void TopSceneController::ShowNotices() {
    Notices::ShowTesseraExchangePopup();
    Start(ShowNotificationPermitPopup());
    TransferPopupRemind();
    Start(ShowBirthdayCautionPopup());
}

void TopSceneController::ShowStartButton() {
    Child("ButtonStart").SetShown(true);
    // From now on, OnUpdate and taps on the background take effect, and OnDestroy no longer keeps
    // the link.
    isFinishTask_ = true;
}

void TopSceneController::OnUpdate() {
    // If the start is complete but the terms are still open, a link simply waits in the session
    // data for a later frame.
    if (!isFinishTask_ || !isFinishPolicyCheck_) return;
    // The shortcut was tapped while the app was running.
    if (IsSet(SessionDataKey::THREED_TOUCH_START_FLAG)) {
        // Cleared before the call, or the next frame would open the story again.
        SessionData::Set(SessionDataKey::THREED_TOUCH_START_FLAG, false);
        featureHooks->ContinueLastStory();
    }
    // Take also removes the link, so it is followed once.
    if (const std::string link = SessionData::Take(SessionDataKey::DEEP_LINK_URI); !link.empty())
        featureHooks->FollowLink(link);
}

void TopSceneController::OnTapBackground() {
    // Tested first, so a reader with this flag gets the popup at each tap, even when the start is
    // complete.
    if (checkkeyChain_) {
        CommonPopupManager::ShowPopup(CairnConfig::POPUP_ATTENTION);
    } else if (isFinishTask_) {
        CommonSceneManager::Go(SceneName::HomeScene);
    }
}

void TopSceneController::OnZephTransferButton() { WebPages::Open(CairnConfig::WEBVIEW_ZEPH_TRANSFER); }

// The strings are the names by which the members are bound, and can differ from those in C++:
// "controls" is ControlPanel. Renaming a member is harmless as long as its string stays the same.
static const auto type = ComponentType<TopSceneController>("TopSceneController")
                             .Field("background", &TopSceneController::BackgroundPanel)
                             .Field("controls", &TopSceneController::ControlPanel)
                             .Field("zephTransfer", &TopSceneController::ZephTransferPopup)
                             .Field("identity", &TopSceneController::UinfoLabel)
                             .Method("OnTapBackground", &TopSceneController::OnTapBackground)
                             .Method("OnTransferButton", &TopSceneController::OnTransferButton)
                             .Method("OnZephTransferButton", &TopSceneController::OnZephTransferButton);
