// Handles the end of a visual novel's script.

#include "core/json/number.h"
#include "core/net/cairn_config.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/seekstory.h"
#include "interfaces/shop.h"
#include "platform/scene/clock.h"
#include "reader/common/listed.h"
#include "reader/script_engine_controller.h"
#include "shell/calls/event_log.h"
#include "shell/scenes/common_scene_manager.h"
#include "state/master/master_dao.h"

using namespace SessionDataKey;

namespace {

constexpr int kSkip = 1;  // the reader wants to pay for the next chapters without being asked

// Remembers that the reader has read a real story, not only a prologue. Other screens depend on it.
void NoteReading(int gstoryId) {
    const auto story = MasterDao::MGstoryDao()->GetDto(gstoryId);
    if (!story || story->storyType == MGstoryDao::TYPE_PROLOGUE || !IsListed(*story)) return;
    if (Tacet::TcPermanentData::GetData(PrefsDataKey::READING_STORY_FLAG) != "1")
        Tacet::TcPermanentData::SetData(PrefsDataKey::READING_STORY_FLAG, "1");
}

}  // namespace

Task<> ScriptEngineController::OnEndScriptTask(ConfigRef config) {
    co_await PlayGame(config->ScenarioId, SeekStorySceneHandler::SeekPlayTiming::After);
    onBusyStartApi_ = true;
    scriptEndTime_ = Clock::Now();
    NoteReading(Json::Number(config->GstoryTypeId));
    const int dailyFreeId = SessionData::Get(DAILY_FREE_ID);
    const std::string path =
        dailyFreeId != 0 ? CairnConfig::API_STORY_END_DAILY_FREE : CairnConfig::API_STORY_END;
    Json::Object request = EndRequestFields(*config);
    request["daily_free_id"] = dailyFreeId;
    request["story_skip_flag"] = SessionData::Get<int>(SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG) == kSkip ? 1 : 0;
    const bool goesOn = co_await StoryEnd(path, request, config);
    if (goesOn) LogFirstPrologueOrChapterEnd(*config);
}

bool ScriptEngineController::OnCheckedNextStory(PersonalConfig& config) {
    // Announce the end of a ticket once, not after every following chapter.
    if (TicketNotices::HasExpiredTicket()) CommonSceneManager::Go(SceneName::ClearPopupScene);
    return ReaderController::OnCheckedNextStory(config);
}

// Sends two events, each only once per reader: when the first prologue leads to a story, and when the first
// chapter leads to the next.
void ScriptEngineController::LogFirstPrologueOrChapterEnd(const PersonalConfig& config) {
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
