// A script has been loaded and is about to begin.

#include "core/device/tc_plugin.h"
#include "core/json/number.h"
#include "core/storage/prefs_custom_data.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/scene/clock.h"
#include "reader/menu/menu_dialog.h"
#include "reader/options/personal_config.h"
#include "reader/script_engine_controller.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log.h"
#include "shell/calls/reports.h"
#include "shell/scenes/common_scene_manager.h"
#include "state/master/master_dao.h"
#include "state/user/local_push_helper.h"
#include "story/engine/resources/story_resource.h"
#include "storyflow/story_packages.h"
#include "storyflow/story_scripts.h"
#include "storyflow/storyflow.h"

using enum SessionDataKey;
using SeekStorySceneHandler::SeekPlayTiming;

namespace {

constexpr double kSlowChange = 7;       // seconds from one script to the next
constexpr int kReleaseNotice = 100000;  // added to a story's id: the notice that its next chapter is open

int NumberOf(const Json::Object& reply, std::string_view key) {
    const Json::Value* number = reply.if_contains(key);
    return number ? Json::To<int>(*number) : 0;
}

// The reader is here already.
void CancelReleaseNotice(int gstoryId) {
    const auto story = MasterDao::MGstoryDao()->GetDto(gstoryId);
    if (story && story->playLimitStoryFlag == 1) LocalPushHelper::CancelLocalPush(gstoryId + kReleaseNotice);
}

}  // namespace

void ScriptEngineController::OnAfterScriptLoad(const ConfigRef& config) {
    if (!std::exchange(playbackStarted, true)) {
        if (auto* menu = NMenuDialog::Singleton()) menu->HideSoon();
        Start(CommonSceneManager::StartScene());
    }
    Start(PlaySeek(config->ScenarioId, SeekPlayTiming::Before));
    const int title = SessionData::Get<int>(TITLE_ID);
    Start(StoryPackages::Refresh(title, SessionData::Get<int>(GSTORY_ID)));
    Tacet::TcPermanentData::Delete(PrefsDataKey::NEXT_FREE_STORY_DATA);
    // The script is in memory. Those that a reader has downloaded in bulk stay.
    if (!PrefsCustomData::IsCheckData(PrefsDataKey::BULK_DOWNLOAD_DATA, Json::Number(config->GstoryTypeId)))
        ScriptEngine::StoryResource::DeleteCaches();
    Start(StoryStart(config));
    ReportSlowChange(config->MScenarioId);
    Start(EventLogDao::SendStoryStartEvent(title, config->GstoryId, config->MScenarioId));
    SessionData::Set(STORY_PLAY_GSTORY_ID, config->GstoryId);
    SessionData::Set(STORY_PLAY_SCENARIO_ID, config->MScenarioId);
}

Task<> ScriptEngineController::StoryStart(ConfigRef config) {
    _OnBusyStartApi = true;
    SessionData::Set(SELECT_PAY_COUPON_AVAILABLE_FLAG, false);
    SessionData::Set(EXCHANGED_ALL_CHOICE_STORY_FLAG, false);
    const int scenario = config->MScenarioId;
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_STORY_START, {{"scenario_id", scenario}});
    if (data && data->is_object()) TakeStartReply(data->get_object(), *config);
    co_await NextFrame{};
    _OnBusyStartApi = false;
}

void ScriptEngineController::TakeStartReply(const Json::Object& reply, PersonalConfig& config) {
    if (reply.contains("contents_name") && reply.contains("story_name")) ShortCutStoryHelper::SetStory(reply);
    Prefetch(reply);
    config.SetSelectPay(reply);
    CancelReleaseNotice(NumberOf(reply, "now_gstory_id"));
    if (reply.contains("chapter_id")) SessionData::Set(CHAPTER_ID, NumberOf(reply, "chapter_id"));
}

// The scripts that may follow come while this one is read.
void ScriptEngineController::Prefetch(const Json::Object& reply) {
    const Json::Value* scripts = reply.if_contains("following_next_script_id");
    if (!scripts || !scripts->is_object()) return;
    const int title = SessionData::Get<int>(TITLE_ID), story = NumberOf(reply, "gstory_id");
    for (const auto& [key, id] : scripts->get_object()) {
        const std::string script = Json::TextOf(id);
        Start([](std::string url, std::filesystem::path file) -> Task<> {
            co_await StoryScripts::Fetch(url, file);
        }(StoryScripts::Url(title, story, script), StoryScripts::File(title, story, script)));
    }
}

void ScriptEngineController::ReportSlowChange(int scenarioId) {
    const double seconds = scriptEnd_ ? Clock::Now() - *std::exchange(scriptEnd_, std::nullopt) : 0;
    if (seconds < kSlowChange || scenarioId < 1) return;
    const std::string user = Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID);
    Start(ErrorCallDao::DoErrorCallPostAPI(
        fmt::format("ScriptEngineScreenChangeTime={:.0f} : LoadScenarioId={} : pid={} : uid={}",
                    seconds * 1000, scenarioId, Tacet::TcPlugin::GetPlatformID(), user),
        ErrorCallDao::ERROR_TYPE::INFO));
}

Task<> ScriptEngineController::PlaySeek(std::string scriptId, SeekPlayTiming timing) {
    if (!SeekStorySceneHandler::NeedsPlaySeek(scriptId, timing)) co_return;
    _ShowingSeekStory = true;
    co_await SeekStorySceneHandler::PlaySeekTask(scriptId, timing);
    _ShowingSeekStory = false;
}
