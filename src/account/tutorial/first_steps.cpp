/*
 * Takes a new reader through the introduction, then a panel with a choice of stories, then the
 * device check's update. Each of these is awaited, so they can't overlap. Ending the guide is a
 * separate step: closing the panel only sets a flag for the session, while EndGuide() reports to
 * the server. BeginPrologue() does that before it starts a story.
 */
#include "account/tutorial/first_steps.h"

#include "core/device/adjust_settings.h"
#include "core/storage/session_data.h"
#include "interfaces/account.h"
#include "interfaces/catalogue.h"
#include "interfaces/storyflow.h"
#include "platform/ui/ui.h"
#include "shell/calls/call_overlay.h"
#include "shell/calls/event_log.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/startup/tc_device_check.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "state/master/function_dao.h"

namespace {

// The first enabled function wins: the selection panel comes before the prologue panel, which
// needs both of its functions enabled. The story panel is the fallback.
const char* PanelOfChoice() {
    const FunctionDao& functions = FunctionDao::Singleton();
    if (functions.isEnableTutorialSelect()) return "Prefabs/Panel/Tutorial/SelectTutorialPanel";
    if (functions.isEnableBeginnerImprovement() && functions.isEnableBeginnerImprovementTutorialPanel())
        return "Prefabs/Panel/Tutorial/SelectPrologueTutorialPanel";
    return CairnConfig::PANEL_TUTORIAL_STORY;
}

}  // namespace

Task<> FirstSteps::GuideNewReader() {
    co_await Account::ShowIntroduction(Account::Introduction::App);
    // Started without waiting, so the panel opens even while the log call is still running.
    CommonSceneManager::StartOnScene(
        EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_TUTORIAL, EventLogDao::CurrentScreenName(),
                                   "TutorialIntroPanel", "", "|status=チュートリアル導入パネル閉じた|"));
    // Must exist before the popup opens, because the popup gets its callback; Wait() then holds
    // the guide here until the panel is closed.
    const CloseSignal closing;
    CommonPopupManager::ShowPopup(PanelOfChoice(), closing.AsCallback());
    co_await closing.Wait();
    // If the reader skips the choice, it opens again at the app's next start, not at the next return to the
    // home screen.
    SessionData::Set(SessionDataKey::PROLOGUE_TUTORIAL_FLAG, true);
    co_await Tacet::TcDeviceCheck::StartUpdate();
}

Task<> FirstSteps::EndGuide() {
    CallOverlay overlay;  // shown while the call runs
    overlay.Show();
    co_await TutorialUpdateDao::Using(FirstLaunchApp, true, 0);
}

Task<> FirstSteps::BeginPrologue(int titleId) {
    AdjustSettings::TrackEventTutorialPrologue(titleId);
    co_await EndGuide();
    // 0 means that the title has no prologue. The guide has ended by then all the same, and no
    // story opens.
    const int story = Titles::PrologueIdOf(titleId);
    if (story != 0)
        StoryFlow::Begin({.gstoryId = story,
                          .route = EventLogConfig::ROUTE_SELECT_PROLOGUE_TUTORIAL,
                          .isFirstStory = true});
}
