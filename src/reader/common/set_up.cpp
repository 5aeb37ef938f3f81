// What the engine needs before the first script.

#include "core/net/tc_app_config.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "doors/story_end.h"
#include "doors/story_scripts.h"
#include "reader/common/reader_controller.h"
#include "shell/scenes/common_scene_manager.h"
#include "state/user/user_dao.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/site/permanent_memory.h"
#include "story/engine/stage/hierarchy_builder.h"

using namespace ScriptEngine;
using namespace SessionDataKey;

namespace {

// An empty list becomes JSON null, not an empty array; a list of 3 and 5 becomes [3,5].
Json::Value ScoreBaseList() {
    const auto scores = SessionData::Get<std::vector<int>>(SCORE_BASE_LIST);
    return scores.empty() ? Json::Value() : boost::json::value_from(scores);
}

}  // namespace

// The engine's builder, which is created after this, calls OnEngineAwake.
void ReaderController::OnCreate() {
    // The state stays PREPARING until the last line of OnEngineStart.
    state_ = ControllState::PREPARING;
    HierarchyBuilder::SetMainController(this);
    // This has to be a PersonalConfig, since OnEngineStart casts the engine's configurations to
    // that type without a check. It also has to be installed before OnEngineAwake, because
    // InitializeParams dereferences Config::Instance().
    Config::SetInstance(std::make_shared<PersonalConfig>());
    SetSiteConfigs();
    CommonSceneManager::AwakeScene();
}

// One request for all readers: a page leaves unread what only a film needs.
void ReaderController::InitializeParams() const {
    // The session is read here, when the engine awakes, so whatever opens the story must have
    // filled it in by then.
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
        // What the engine calls a scenario is a script of the server.
        {Config::SCENARIO_PARAM, std::to_string(SessionData::Get<std::int64_t>(SCRIPT_ID))},
        {"branch_score", SessionData::Get(BRANCH_SCORE, 9)},
        {"score", SessionData::Get(SCORE, PersonalConfig::NO_SCORE)},
        {"score_base_list", ScoreBaseList()},
        {"title_id", title},
        {Config::DOMAIN_PARAM, Tacet::TcAppConfig::API_DOMAIN.Get()},
        {"m_scenario_id", SessionData::Get<int>(SCENARIO_ID)},
        {Config::LANGUAGE_PARAM, "Japanese"},
    };
    // Whatever follows the story, the server says at its end.
    for (const char* flag : {"recommend_count", "rating_popup_flag", "next_popup_flag", "gstory_popup_flag",
                             "next_chapter_play_popup_flag"})
        request[flag] = 0;
    // The request must be complete here, with the flags above already set to 0.
    PermanentMemory::Set(PermanentMemory::STORY, request);
}

// Connects the engine to this screen: first the common callbacks, then those of the kind of story,
// then the play setting. The callbacks capture this object, so it has to live as long as the
// engine may call them.
void ReaderController::OnEngineStart(const std::shared_ptr<Config>& /*config*/) {
    auto* handler = StoryHandler::Singleton();
    // The engine's configurations are clones of the one that OnCreate has installed.
    const auto with = [](auto action) {
        // Turns an action on a PersonalConfig into a callback that takes the engine's Config,
        // which keeps the cast in one place.
        return [action](const std::shared_ptr<Config>& config) {
            action(std::static_pointer_cast<PersonalConfig>(config));
        };
    };
    // This must be a reference: callbacks set on a copy would never reach the handler.
    DelegateEngine2Site& engine = handler->Engine2Site;
    engine.OnBeforeLoadScript = with([this](const ConfigRef& config) { OnBeforeLoadScript(config); });
    engine.OnFailedLoadScript = with([this](const ConfigRef&) { Start(ReturnWithError()); });
    engine.OnAfterLoadScript = with([this](const ConfigRef& config) { OnAfterScriptLoad(config); });
    engine.OnGotoAnotherScene =
        with([this](const ConfigRef& config) { Start(OnGotoAnotherSceneTask(config)); });
    // Only stores the destination. OnGotoAnotherSceneTask reads it later: DEFAULT leads through
    // GoingToOtherScene, any other value straight back to the last scene.
    engine.OnDispatchFinishSetting = [this](const FinishSetting& setting) {
        _FinishDestination = setting.Destination;
    };
    engine.OnPressAnywhere = [this] { return OnPressAnywhere(); };
    // Runs after the common callbacks are set, so a kind of story that assigns one of them again
    // replaces it.
    SetDelegates(engine);

    const std::shared_ptr<PlaySetting> setting = PlaySetting::Load();
    // The mode comes from the kind of story, whatever the loaded setting says, and must be set
    // before the handler receives it.
    setting->PlayMode = Mode();
    handler->OnReceivePlaySetting(setting);
    // Set last, so that IsReady turns true only when callbacks and play setting are in place.
    state_ = ControllState::READY;
}
