// Introduces a new daily character with an animation. Explains the popup when the reader opens it for the
// first time.
#include "core/net/cairn_config.h"
#include "core/storage/session_data.h"
#include "dailyfree/meeting/meet_him_effect_controller.h"
#include "dailyfree/popup/daily_free_popup.h"
#include "dailyfree/texts.h"
#include "interfaces/home.h"
#include "shared/home/home_dao.h"
#include "shell/calls/downloads.h"
#include "shell/names/scene_name.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/tutorial/explain.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/web/web_pages.h"
#include "state/master/master_dao.h"
#include "state/user/local_push_helper.h"
#include "state/user/user_dao.h"

using namespace SessionDataKey;

namespace {

constexpr int kDailyFreeNotices = 5;  // the server's number for notifications about daily characters

bool IsTutorialDue() { return User().GetDtoTutorialDisplay(DailyFreePopupFirstTime, 0); }

}  // namespace

Task<> DailyFreePopup::IntroduceCharacter(bool isFirstTime) {
    if (IsTutorialDue()) co_await WebPages::OpenAndWait(CairnConfig::WEBVIEW_HOME_DAILY_FREE_HELP);
    if (!isFirstTime) {
        co_await ShowTutorial();
        co_return;
    }
    SetCloseButtonShown(false);
    Object& effect = *Host().Child("MeetHimEffect");
    effect.SetShown(true);
    RefreshHome();
    auto* meeting = effect.Get<MeetHimEffectController>();
    meeting->OnFinishAnimation = [this] { OnIntroductionEnd(); };
    const auto chara = MasterDao::MCharaDao()->GetDto(detail_.dailyFreeInfo->charaId);
    const PictureRef picture = co_await CommonWebRequest::Texture(detail_.dailyFreeInfo->CharaImg());
    meeting->SetData(picture, chara ? chara->name : "", detail_.gStoryinfo->titleName);
}

// Makes the home screen hide its button for this character, and update its list of free stories.
void DailyFreePopup::RefreshHome() {
    if (SessionData::Get(SCENE_NAME, SceneName::HomeScene) == SceneName::HomeScene) {
        SessionData::Set(DAILY_FREE_ICON_FLAG, false);
        Home::SetIconButton();
    }
    // Runs on the scene, because the reader may close this popup before the home screen has been reloaded.
    CommonSceneManager::StartOnScene(Home::Reload());
}

void DailyFreePopup::OnIntroductionEnd() {
    SetCloseButtonShown(true);
    EditHomeData().isFirstFrag.erase(dailyFreeId_);
    ScheduleReminder();
    Start(ShowTutorial());
}

void DailyFreePopup::ScheduleReminder() const {
    LocalPushHelper::CancelLocalPush(LocalPushHelper::DailyFree, dailyFreeId_);
    const std::int64_t left = nextOpenDailyFreeTime_.SecondsLeft();
    if (User().pushFlag(kDailyFreeNotices) && left > 0)
        LocalPushHelper::ReserveLocalPush(Message::LocalPushDailyFree, static_cast<int>(left),
                                          LocalPushHelper::DailyFree, dailyFreeId_);
}

Task<> DailyFreePopup::ShowTutorial() {
    if (!IsTutorialDue()) co_return;
    SetCloseButtonShown(false);
    std::vector<Tutorial::Step> steps{
        {Message::DailyFreeTutorialMessage1, {}},
        {Message::DailyFreeTutorialMessage2, CharacterPart().Child("CharaButton")},
        {Message::DailyFreeTutorialMessage3, &StoryTab()},
        {Message::DailyFreeTutorialMessage4, CharacterPart().Child("NextButton")}};
    co_await Tutorial::Explain(&Host(), std::move(steps));
    SetCloseButtonShown(true);
    co_await TutorialUpdateDao::Using(DailyFreePopupFirstTime, true, 0);
}
