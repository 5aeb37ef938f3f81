// A script has been read to its end. The server says what follows: another script in the same scene, or the
// end of the story.

#include "core/json/number.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/scene/clock.h"
#include "reader/normal/listed.h"
#include "reader/options/personal_config.h"
#include "reader/script_engine_controller.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"
#include "story/engine/loop/story_handler.h"

using enum SessionDataKey;
using ScriptEngine::StoryHandler;

namespace {

constexpr int kSkip = 1;  // the reader has asked not to be shown the popup about timed releases

Json::Object EndRequest(const PersonalConfig& config) {
    Json::Object request;
    const Json::Object choices = StoryHandler::Singleton()->PlayerChoiced();
    if (!choices.empty()) request["choice_answer"] = choices;
    request["gstory_id"] = config.GstoryTypeId;
    request["scenario_id"] = config.MScenarioId;
    request["title_id"] = SessionData::Get<int>(TITLE_ID);
    request["daily_free_id"] = SessionData::Get<int>(DAILY_FREE_ID);
    request["story_skip_flag"] = SessionData::Get<int>(SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG) == kSkip ? 1 : 0;
    request["reward_chapter_appli_flag"] = 1;
    return request;
}

// Other screens treat readers of a real story, not only of its prologue, as such.
void NoteReading(int gstoryId) {
    const auto story = MasterDao::MGstoryDao()->GetDto(gstoryId);
    if (!story || story->storyType == MGstoryDao::TYPE_PROLOGUE || !IsListed(*story)) return;
    if (Tacet::TcPermanentData::GetData(PrefsDataKey::READING_STORY_FLAG) != "1")
        Tacet::TcPermanentData::SetData(PrefsDataKey::READING_STORY_FLAG, "1");
}

}  // namespace

Task<> ScriptEngineController::OnEndScriptTask(ConfigRef config) {
    co_await PlaySeek(config->ScenarioId, SeekStorySceneHandler::SeekPlayTiming::After);
    _OnBusyStartApi = true;
    scriptEnd_ = Clock::Now();
    NoteReading(Json::Number(config->GstoryTypeId));
    EditUser().beginnerTicketData.reset();
    co_await StoryEnd(EndRequest(*config), config);
}

Task<> ScriptEngineController::StoryEnd(Json::Object fields, ConfigRef config) {
    const bool isDailyFree = SessionData::Get<int>(DAILY_FREE_POPUP_FLAG) == 1;
    const std::string path = isDailyFree ? CairnConfig::API_STORY_END_DAILY_FREE : CairnConfig::API_STORY_END;
    while (true) {
        Task<Json::Tree> call = CommonWebRequest::Api(path, fields);
        const Json::Tree data = co_await std::move(call);
        // What the end of the script before has named is over.
        config->NextScriptId.clear();
        if (data && data->is_object()) config->Parse(data->get_object());
        if (OnCheckedNextStory(*config)) break;
        const bool again = co_await CommonPopupManager::AskToRetry();
        if (again) continue;
        StoryHandler::Singleton()->OnReceiveFinishSetting({ScriptEngine::FinishDestination::HOME});
        co_return;
    }
    SendFirstEndings(*config);
}

bool ScriptEngineController::OnCheckedNextStory(PersonalConfig& config) {
    if (User().IsTicketOver()) Start(CommonSceneManager::LoadScene(SceneName::ClearPopupScene));
    if (!config.NextScriptId.empty()) {
        config.GstoryTypeId = config.NextGstoryTypeId;
        config.GotoScenarioId = config.NextScriptId;
        config.MScenarioId = Json::Number(config.NextScenarioId);
        return true;
    }
    if (config.IsGoingToFinish()) StoryHandler::Singleton()->Finish();
    return config.IsGoingToFinish();
}

// The first prologue that leads to a story, and the first chapter that leads to the next: once for each
// reader.
void ScriptEngineController::SendFirstEndings(const PersonalConfig& config) {
    const auto story = MasterDao::MGstoryDao()->GetDto(config.GstoryId);
    if (!story) return;
    const auto send = [&](const char* key) {
        if (Tacet::TcPermanentData::HasKeyAndNullOrEmptyCheck(key)) return;
        Start(EventLogDao::SendReadingEvent(EventLogConfig::ACTION_STORY_END, "",
                                            SessionData::Get<int>(TITLE_ID), config.GstoryId,
                                            config.MScenarioId));
        Tacet::TcPermanentData::SetData(key, "1");
    };
    const int next = Json::Number(config.NextGstoryTypeId);
    if (story->storyType == MGstoryDao::TYPE_PROLOGUE && next != 0 && next != config.GstoryId)
        send(PrefsDataKey::FIRST_PROLOGUE_END);
    if (story->storyType == MGstoryDao::TYPE_MAIN && Json::Number(config.ChapterNo) == 1 &&
        config.ChapterId != config.NextChapterId)
        send(PrefsDataKey::FIRST_FIRST_CHAPTER_END);
}
