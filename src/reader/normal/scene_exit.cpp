// The way out of a visual novel.

#include "core/device/tc_plugin.h"
#include "core/json/number.h"
#include "core/storage/session_data.h"
#include "reader/common/after_story.h"
#include "reader/notices/notices.h"
#include "reader/script_engine_controller.h"
#include "shell/scenes/common_scene_manager.h"
#include "state/user/user_dao.h"
#include "story/engine/views/selector/selector_controller.h"

using namespace SessionDataKey;
using ScriptEngine::Config;
using namespace AfterStory;

namespace {

// At most one offer to read on.
void SetNextOffer(const PersonalConfig& config) {
    if (config.NextChapterPlayPopup == 1) {
        SessionData::Set(STORY_NAME, config.GstoryName);
        SetChapters(config);
        SessionData::Set(NEXT_CHAPTER_PLAY_POPUP_FLAG, 1);
    } else if (config.NextPopup == 1) {
        SetNextStory(config);
    } else if (config.GstoryPopup == 1) {
        SetChapters(config);
        SessionData::Set(GSTORY_POPUP_FLAG, 1);
    }
}

void SetOffers(const PersonalConfig& config) {
    if (config.IsClear == Config::Tribool::TRUE && config.RatingPopup == 1)
        SessionData::Set(STORE_REVIEW_POPUP_FLAG, 1);
    SetReview(config);
    SetNextOffer(config);
    CountStory(config);
}

void SetPurchaseOffers(const PersonalConfig& config) {
    const bool isSerial = config.IsSerialStory == Config::Tribool::TRUE;
    const bool isLimited = config.play_limit_popup_flag == Config::Tribool::TRUE;
    if (isSerial || isLimited) {
        SessionData::Set(NEXT_GSTORY_ID, Json::Number(config.NextGstoryTypeId));
        SetChapters(config);
    }
    if (isLimited) SessionData::Set(SCENARIO_ID, Json::Number(config.NextScenarioId));
    SetContinuation(config);
    SessionData::Set(SERIAL_STORY_FLAG, isSerial ? 1 : 0);
    SessionData::Set(PLAY_LIMIT_POPUP_FLAG, isLimited ? 1 : 0);
}

}  // namespace

Task<> ScriptEngineController::OnGotoAnotherSceneTask(ConfigRef config) {
    // Who leaves at a question takes it along: the stage is empty already.
    if (auto* choices = ScriptEngine::NSelectorController::Singleton()) choices->Hide();
    while (ShowingSeekStory_) co_await NextFrame{};
    Tacet::TcPlugin::SetLightingUp(false);
    co_await ReaderController::OnGotoAnotherSceneTask(config);
}

Task<> ScriptEngineController::GoingToOtherScene(ConfigRef config) {
    if (config->IsFreePlayEnd == Config::Tribool::TRUE) co_await Notices::ShowLove(*config);
    co_await Notices::ShowSecret(*config);
    SetOffers(*config);
    ChooseWayBack(*config);
    co_await FinishTitleTutorial();
    SetPurchaseOffers(*config);
    co_await CommonSceneManager::LoadScene(SceneName::ClearPopupScene);
}
