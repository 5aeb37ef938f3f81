// A script has been read to its end. The server says what follows: another script in the same scene, or the
// end of the story.

#include "core/json/number.h"
#include "core/storage/session_data.h"
#include "reader/common/reader_controller.h"
#include "shell/calls/spend.h"
#include "shell/popups/common_popup_manager.h"
#include "story/engine/loop/story_handler.h"

using namespace SessionDataKey;
using ScriptEngine::StoryHandler;

Json::Object ReaderController::EndRequest(const PersonalConfig& config) {
    Json::Object request;
    const Json::Object choices = StoryHandler::Singleton()->PlayerChoiced();
    if (!choices.empty()) request["choice_answer"] = choices;
    request["gstory_id"] = config.GstoryTypeId;
    request["scenario_id"] = config.MScenarioId;
    request["title_id"] = SessionData::Get<int>(TITLE_ID);
    request["reward_chapter_appli_flag"] = 1;
    return request;
}

Task<bool> ReaderController::StoryEnd(std::string path, Json::Object fields, ConfigRef config) {
    if (config->MScenarioId == 0) {  // nothing follows a script that belongs to no chapter
        StoryHandler::Singleton()->OnReceiveFinishSetting({ScriptEngine::FinishDestination::HOME});
        co_return false;
    }
    for (bool again = true; again;) {
        // A reader who would rather not be asked pays for the next chapter with the end of this one.
        const Payment ended = co_await CommonWebRequest::Spend(path, fields, Proof::Balance());
        if (!ended) break;
        if (!ended.data) {  // it is open now, and costs nothing more
            fields["story_skip_flag"] = 0;
            continue;
        }
        // What the end of the script before has named is over.
        config->NextScriptId.clear();
        config->NextScenarioId.clear();
        if (ended.data->is_object()) config->Parse(ended.data->get_object());
        if (OnCheckedNextStory(*config)) co_return true;
        again = co_await CommonPopupManager::AskToRetry();
    }
    StoryHandler::Singleton()->OnReceiveFinishSetting({ScriptEngine::FinishDestination::HOME});
    co_return false;
}

bool ReaderController::OnCheckedNextStory(PersonalConfig& config) {
    if (!config.NextScriptId.empty()) {
        config.GstoryTypeId = config.NextGstoryTypeId;
        config.GotoScenarioId = config.NextScriptId;
        config.MScenarioId = Json::Number(config.NextScenarioId);
        return true;
    }
    if (config.IsGoingToFinish()) StoryHandler::Singleton()->Finish();
    return config.IsGoingToFinish();
}
