// A script has been loaded and is about to begin.

#include "core/json/number.h"
#include "core/storage/prefs_custom_data.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "doors/story_scripts.h"
#include "doors/storyflow.h"
#include "reader/common/reader_controller.h"
#include "shared/story/story_packages.h"
#include "shell/calls/common_web_request.h"
#include "shell/scenes/common_scene_manager.h"
#include "story/engine/resources/story_resource.h"

using namespace SessionDataKey;

void ReaderController::OnAfterScriptLoad(const ConfigRef& config) {
    if (!std::exchange(playbackStarted, true)) Start(CommonSceneManager::StartScene());
    // A comic's pages were fetched before it.
    if (!SessionData::Get<bool>(COMIC_STORY_FLAG))
        Start(StoryPackages::Refresh(SessionData::Get<int>(TITLE_ID), SessionData::Get<int>(GSTORY_ID)));
    Tacet::TcPermanentData::Delete(PrefsDataKey::NEXT_FREE_STORY_DATA);
    // The script is in memory. Those that a reader has downloaded in bulk stay.
    if (!PrefsCustomData::IsCheckData(PrefsDataKey::BULK_DOWNLOAD_DATA, Json::Number(config->GstoryTypeId))) {
        ScriptEngine::StoryResource::DeleteCaches();
        // They lie in the folder of the story that was opened, which this one may only follow.
        PrefsCustomData::Remove(PrefsDataKey::BULK_DOWNLOAD_DATA, SessionData::Get<int>(GSTORY_ID));
    }
    Start(StoryStart(config));
}

Task<> ReaderController::StoryStart(ConfigRef config) {
    const int scenario = config->MScenarioId;
    if (scenario == 0) co_return;  // a developer's own script: no server knows its chapter
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_STORY_START, {{"scenario_id", scenario}});
    if (data && data->is_object()) TakeStartReply(data->get_object(), *config);
}

void ReaderController::TakeStartReply(const Json::Object& reply, PersonalConfig& /*config*/) {
    if (reply.contains("contents_name") && reply.contains("story_name")) ShortCutStoryHelper::SetStory(reply);
    Prefetch(reply);
}

// The scripts that may follow come while this one is read.
void ReaderController::Prefetch(const Json::Object& reply) {
    const Json::Value* scripts = reply.if_contains("following_next_script_id");
    if (!scripts || !scripts->is_object()) return;
    const int title = SessionData::Get<int>(TITLE_ID), story = Json::NumberIn(reply, "gstory_id");
    for (const auto& [key, id] : scripts->get_object()) {
        const std::string script = Json::TextOf(id);
        Start([](int title, int story, std::string script) -> Task<> {
            co_await StoryScripts::Fetch(title, story, script, StoryScripts::File(title, story, script));
        }(title, story, script));
    }
}
