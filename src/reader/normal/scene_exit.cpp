// The way out of the story. What the reader should be offered afterwards is left in the session.

#include "core/device/adjust_settings.h"
#include "core/device/tc_plugin.h"
#include "core/json/number.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/scene/layout.h"
#include "reader/normal/listed.h"
#include "reader/options/personal_config.h"
#include "reader/script_engine_controller.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"
#include "storyflow/last_scene.h"

using enum SessionDataKey;
using ScriptEngine::Config;

namespace {

constexpr int kGenreWithTitlePage = 7;  // though it is listed nowhere
constexpr int kCharacterTab = 2;        // of the title page

void SetChapters(const PersonalConfig& config) {
    SessionData::Set(NEXT_CHAPTER_ID, config.NextChapterId);
    SessionData::Set(CHAPTER_ID, config.ChapterId);
}

// At most one offer to read on.
void SetNextOffer(const PersonalConfig& config) {
    if (config.NextChapterPlayPopup == 1) {
        SessionData::Set(STORY_NAME, config.GstoryName);
        SetChapters(config);
        SessionData::Set(NEXT_CHAPTER_PLAY_POPUP_FLAG, 1);
    } else if (config.NextPopup == 1) {
        SessionData::Set(SCENARIO_ID, Json::Number(config.NextScenarioId));
        SessionData::Set(RECOMMEND_GSTORY_ID, config.GstoryId);
        SessionData::Set(NEXT_GSTORY_ID, Json::Number(config.NextGstoryTypeId));
        SessionData::Set(NEXT_POPUP_FLAG, 1);
    } else if (config.GstoryPopup == 1) {
        SetChapters(config);
        SessionData::Set(GSTORY_POPUP_FLAG, 1);
    }
}

// After every so many stories another one is recommended.
void CountStory(const PersonalConfig& config) {
    if (config.RecommendCount == 0) return;
    const std::string before = Tacet::TcPermanentData::GetData(PrefsDataKey::STORY_CLEAR_COUNT);
    const int count = Json::Number(before) + 1;
    Tacet::TcPermanentData::SetData(PrefsDataKey::STORY_CLEAR_COUNT, std::to_string(count));
    if (before.empty() || count < config.RecommendCount || config.NextPopup != 0) return;
    SessionData::Set(RECOMMEND_GSTORY_ID, config.GstoryId);
    SessionData::Set(RECOMMEND_POPUP_FLAG, 1);
}

void SetOffers(const PersonalConfig& config) {
    if (config.IsClear == Config::Tribool::TRUE && config.RatingPopup == 1)
        SessionData::Set(STORE_REVIEW_POPUP_FLAG, 1);
    if (config.RatingPopup == 1) {
        SessionData::Set(REVIEW_GSTORY_ID, config.GstoryId);
        SessionData::Set(REVIEW_POPUP_FLAG, 1);
    }
    SetNextOffer(config);
    CountStory(config);
}

void ReturnToTitlePage() {
    const int title = SessionData::Get<int>(TITLE_ID);
    SessionData::Set(WEBVIEW_POPUP_FLAG, 0);
    // Until there are title pages, the reader goes back to where they came from.
    if (Layout::LoadScene(EnumName(SceneName::TitleScene)))
        SessionData::Set(SCENE_NAME, SceneName::TitleScene);
    SessionData::Set(TITLE_SCENE_TITLE_ID, title);
    SessionData::Set(TITLE_SCENE_SELECT_TAB_FROM_WEBVIEW, kCharacterTab);
}

// A prologue leads to the page of its title, where the stories are.
void ChooseWayBack(const PersonalConfig& config) {
    if (SessionData::Get<bool>(TUTORIAL_START_FLAG)) {
        SessionData::Set(TUTORIAL_START_FLAG, false);
        AdjustSettings::TrackEventTutorialEnd(SessionData::Get<int>(TITLE_ID));
        return ReturnToTitlePage();
    }
    const auto story = MasterDao::MGstoryDao()->GetDto(config.GstoryId);
    if (!story || story->storyType != MGstoryDao::TYPE_PROLOGUE) return;
    if (!IsListed(*story) && story->genreId != kGenreWithTitlePage) return;
    ReturnToTitlePage();
    if (const auto next = MasterDao::MGstoryDao()->GetDto(Json::Number(config.NextGstoryTypeId)))
        SessionData::Set(TITLE_SCENE_SELECT_CHARA, next->charaId);
}

Task<> FinishTitleTutorial() {
    const int title = SessionData::Get(TITLE_SCENE_TITLE_ID, 1);
    if (User().GetDtoTutorialDisplay(TitleSceneFirstTime, title))
        co_await TutorialUpdateDao::Using(TitleSceneFirstTime, true, title);
}

void SetPurchaseOffers(const PersonalConfig& config) {
    const bool isSerial = config.IsSerialStory == Config::Tribool::TRUE;
    const bool isLimited = config.play_limit_popup_flag == Config::Tribool::TRUE;
    if (isSerial || isLimited) {
        SessionData::Set(NEXT_GSTORY_ID, Json::Number(config.NextGstoryTypeId));
        SetChapters(config);
    }
    if (isLimited || User().beginnerTicketData)
        SessionData::Set(SCENARIO_ID, Json::Number(config.NextScenarioId));
    SessionData::Set(SERIAL_STORY_FLAG, isSerial ? 1 : 0);
    SessionData::Set(PLAY_LIMIT_POPUP_FLAG, isLimited ? 1 : 0);
}

}  // namespace

Task<> ScriptEngineController::OnGotoAnotherSceneTask(ConfigRef config) {
    while (_ShowingSeekStory) co_await NextFrame{};
    Tacet::TcPlugin::SetLightingUp(false);
    if (_FinishDestination == ScriptEngine::FinishDestination::DEFAULT) {
        co_await GoingToOtherScene(config);
    } else {
        // The reader has had enough: no offers.
        SessionData::Set(TUTORIAL_START_FLAG, false);
        co_await ReturnToLastScene();
    }
}

Task<> ScriptEngineController::GoingToOtherScene(ConfigRef config) {
    SetOffers(*config);
    ChooseWayBack(*config);
    co_await FinishTitleTutorial();
    SetPurchaseOffers(*config);
    co_await CommonSceneManager::LoadScene(SceneName::ClearPopupScene);
}
