#include "reader/common/reader_controller.h"

#include "core/json/number.h"
#include "core/net/tc_app_config.h"
#include "core/storage/prefs_custom_data.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/story_end.h"
#include "interfaces/story_scripts.h"
#include "interfaces/storyflow.h"
#include "shared/story/story_packages.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/spend.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "state/user/user_dao.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/resources/story_resource.h"
#include "story/engine/site/permanent_memory.h"
#include "story/engine/stage/hierarchy_builder.h"

using namespace ScriptEngine;
using namespace SessionDataKey;

namespace {

Json::Value ScoreBaseList() {
    const auto scores = SessionData::Get<std::vector<int>>(SCORE_BASE_LIST);
    return scores.empty() ? Json::Value() : boost::json::value_from(scores);
}

// Reports the end of a script. If the reader doesn't want to be asked about payments, the same request pays
// for the next chapter. If that request fails, for example during maintenance, reports the end without the
// payment, because the price may have changed since. The reply then leads to the next chapter if it is free,
// or else to an offer to buy it.
Task<Json::Tree> ReportEnd(std::string path, Json::Object& fields) {
    if (Json::NumberIn(fields, "story_skip_flag") == 1) {
        const Payment paid = co_await CommonWebRequest::Spend(path, fields, {.isSingleAttempt = true});
        fields["story_skip_flag"] = 0;
        if (paid) co_return paid.data;
    }
    const Payment told = co_await CommonWebRequest::Spend(path, fields);
    co_return told.data;
}

}  // namespace

// The engine's HierarchyBuilder is created later and calls OnEngineAwake.
void ReaderController::OnCreate() {
    state_ = ControllState::PREPARING;
    HierarchyBuilder::SetMainController(this);
    Config::SetInstance(std::make_shared<PersonalConfig>());
    ConfigureEngine();
    CommonSceneManager::AwakeScene();
}

// All kinds of stories get the same fields, though chats and comics ignore some.
void ReaderController::InitializeParams() const {
    const int title = SessionData::Get<int>(TITLE_ID);
    const auto& config = *Config::Instance();
    Json::Object request{
        {config.KMOP_UID_PARAM(), Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID)},
        {Config::FIRST_NAME_PARAM, User().firstName},
        {Config::LAST_NAME_PARAM, User().lastName},
        {Config::TEMP_DIR, StoryScripts::Folder(title, SessionData::Get<int>(GSTORY_ID)).string() + "/"},
        {Config::TEMP_AUDIO_DIR,
         fmt::format("{}{}/", Tacet::TcAppConfig::TACET_DOWNLOAD_API_DLC_SAVE_ROOT(), title)},
        {Config::ENABLE_BGM_PARAM, 1},
        {config.GSTORY_TYPE_PARAM(), SessionData::Get(GSTORY_ID, 1)},
        // The engine's "scenario" is the server's "script".
        {Config::SCENARIO_PARAM, std::to_string(SessionData::Get<std::int64_t>(SCRIPT_ID))},
        {"branch_score", SessionData::Get(BRANCH_SCORE, 9)},
        {"score", SessionData::Get(SCORE, PersonalConfig::NO_SCORE)},
        {"score_base_list", ScoreBaseList()},
        {"title_id", title},
        {Config::DOMAIN_PARAM, Tacet::TcAppConfig::API_DOMAIN.Get()},
        {"m_scenario_id", SessionData::Get<int>(SCENARIO_ID)},
        {Config::LANGUAGE_PARAM, "Japanese"},
    };
    // Set these flags to 0 for now. The server's reply to the end of the story sets them.
    for (const char* flag : {"recommend_count", "rating_popup_flag", "next_popup_flag", "gstory_popup_flag",
                             "next_chapter_play_popup_flag"})
        request[flag] = 0;
    PermanentMemory::Set(PermanentMemory::STORY, request);
}

void ReaderController::OnEngineStart(const std::shared_ptr<Config>& /*config*/) {
    auto* handler = StoryHandler::Singleton();
    // The cast is safe: the engine clones its configurations from the one that OnCreate has installed.
    const auto with = [](auto action) {
        return [action](const std::shared_ptr<Config>& config) {
            action(std::static_pointer_cast<PersonalConfig>(config));
        };
    };
    DelegateEngine2Site& engine = handler->Engine2Site;
    engine.OnBeforeLoadScript = with([this](const ConfigRef& config) { OnBeforeLoadScript(config); });
    engine.OnFailedLoadScript = with([this](const ConfigRef&) { Start(ReturnWithError()); });
    engine.OnAfterLoadScript = with([this](const ConfigRef& config) { OnAfterScriptLoad(config); });
    engine.OnGotoAnotherScene =
        with([this](const ConfigRef& config) { Start(OnGotoAnotherSceneTask(config)); });
    engine.OnDispatchFinishSetting = [this](const FinishSetting& setting) {
        _FinishDestination = setting.Destination;
    };
    engine.OnPressAnywhere = [this] { return OnPressAnywhere(); };
    SetDelegates(engine);

    const std::shared_ptr<PlaySetting> setting = PlaySetting::Load();
    setting->PlayMode = Mode();
    handler->OnReceivePlaySetting(setting);
    state_ = ControllState::READY;
}

// The engine calls this in every frame until the script is on the device.
void ReaderController::OnBeforeLoadScript(const ConfigRef& config) {
    if (!downloadTask_.IsRunning())
        downloadTask_ = Start(DownloadCurrentStory(config->GstoryTypeId, config->GotoScenarioId));
}

Task<> ReaderController::DownloadCurrentStory(std::string gstoryId, std::string scriptId) {
    const int title = SessionData::Get<int>(TITLE_ID);
    const int story = Json::Number(gstoryId);
    // Save the script in the folder of the story that was opened, even if it belongs to a story that follows:
    // the engine searches only that folder.
    const auto file = StoryScripts::File(title, SessionData::Get<int>(GSTORY_ID), scriptId);
    if (StoryScripts::Url(title, story, scriptId).empty() || file.empty()) {
        co_await ReturnWithError();
        co_return;
    }
    if (!co_await StoryScripts::Fetch(title, story, scriptId, file)) co_await ReturnToLastScene();
}

void ReaderController::OnAfterScriptLoad(const ConfigRef& config) {
    // The script may be found while its download task is still running. Stop the task: if the script is
    // deleted below, the task would take that for a failed download and leave the story.
    downloadTask_.Stop();
    if (!std::exchange(playbackStarted, true)) Start(CommonSceneManager::StartScene());
    // Update the story's files. A comic's pages were downloaded before it was opened.
    if (!SessionData::Get<bool>(COMIC_STORY_FLAG))
        Start(StoryPackages::Refresh(SessionData::Get<int>(TITLE_ID), SessionData::Get<int>(GSTORY_ID)));
    Tacet::TcPermanentData::Delete(PrefsDataKey::NEXT_FREE_STORY_DATA);
    // The script is in memory now, so its file can be deleted, unless the reader has downloaded the whole
    // story.
    if (!PrefsCustomData::IsCheckData(PrefsDataKey::BULK_DOWNLOAD_DATA, Json::Number(config->GstoryTypeId))) {
        StoryResource::DeleteCaches();
        // Use GSTORY_ID, because DeleteCaches() clears the folder of the story that was opened first.
        PrefsCustomData::Remove(PrefsDataKey::BULK_DOWNLOAD_DATA, SessionData::Get<int>(GSTORY_ID));
    }
    Start(StoryStart(config));
}

Task<> ReaderController::StoryStart(ConfigRef config) {
    const int scenario = config->MScenarioId;
    if (scenario == 0) co_return;  // a developer's own script, which the server doesn't know
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_STORY_START, {{"scenario_id", scenario}});
    if (data && data->is_object()) ReadStartReply(data->get_object(), *config);
}

void ReaderController::ReadStartReply(const Json::Object& reply, PersonalConfig& /*config*/) {
    if (reply.contains("contents_name") && reply.contains("story_name")) ShortCutStoryHelper::SetStory(reply);
    Prefetch(reply);
}

void ReaderController::Prefetch(const Json::Object& reply) {
    const Json::Value* scripts = reply.if_contains("following_next_script_id");
    std::vector<std::string> ids;
    if (scripts && scripts->is_object())
        for (const auto& [key, id] : scripts->get_object()) ids.push_back(Json::TextOf(id));
    StoryScripts::FetchInAdvance(SessionData::Get<int>(TITLE_ID), Json::NumberIn(reply, "gstory_id"), ids);
}

Json::Object ReaderController::EndRequestFields(const PersonalConfig& config) {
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
    if (config->MScenarioId == 0) {  // a developer's own script has no successor
        StoryHandler::Singleton()->OnReceiveFinishSetting({FinishDestination::HOME});
        co_return false;
    }
    EditUser().beginnerTicketData.reset();  // the reply sets it if the ticket is offered again
    for (bool again = true; again;) {
        const Json::Tree reply = co_await ReportEnd(path, fields);
        if (!reply) break;
        // Forget the next script that the previous reply named.
        config->NextScriptId.clear();
        config->NextScenarioId.clear();
        if (reply->is_object()) config->Parse(reply->get_object());
        if (OnCheckedNextStory(*config)) co_return true;
        again = co_await CommonPopupManager::AskToRetry();
    }
    StoryHandler::Singleton()->OnReceiveFinishSetting({FinishDestination::HOME});
    co_return false;
}

bool ReaderController::OnCheckedNextStory(PersonalConfig& config) {
    if (!config.NextScriptId.empty()) {
        // Ask the reader again before they pay for chapters of another story.
        if (config.NextGstoryTypeId != config.GstoryTypeId)
            SessionData::Delete(SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG);
        config.GstoryTypeId = config.NextGstoryTypeId;
        config.GotoScenarioId = config.NextScriptId;
        config.MScenarioId = Json::Number(config.NextScenarioId);
        return true;
    }
    if (config.IsGoingToFinish()) StoryHandler::Singleton()->Finish();
    return config.IsGoingToFinish();
}

Task<> ReaderController::OnGotoAnotherSceneTask(ConfigRef config) {
    if (_FinishDestination == FinishDestination::DEFAULT) {
        // The offers are for the story that was read last. It may differ from the story that was opened.
        if (config->GstoryId != 0) SessionData::Set(GSTORY_ID, config->GstoryId);
        co_await GoingToOtherScene(config);
    } else {  // the reader left early: no offers
        co_await ReturnToLastScene();
    }
}
