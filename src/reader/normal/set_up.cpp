// What the engine needs before the first script, and what it shows and asks while it plays.

#include "core/device/tc_plugin.h"
#include "core/net/cairn_config.h"
#include "core/net/tc_app_config.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/scene/types.h"
#include "reader/menu/menu_dialog.h"
#include "reader/options/personal_config.h"
#include "reader/script_engine_controller.h"
#include "shell/scenes/common_scene_manager.h"
#include "state/user/user_dao.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/site/permanent_memory.h"
#include "story/engine/stage/hierarchy_builder.h"
#include "story/engine/views/indicators.h"
#include "storyflow/last_scene.h"
#include "storyflow/story_scripts.h"

using namespace ScriptEngine;
using enum SessionDataKey;

namespace {

// Debuggers don't like to wait.
float Span(float seconds, float forDebuggers = 0.1f) { return User().debugUserFlag ? forDebuggers : seconds; }

void SetSiteConfigs() {
    Site::DisplayConfig::Instance() = {.Orientation = Site::DisplayConfig::OrientationType::HORIZONTAL,
                                       .DisplayFit = DisplayFitCode::WIDTH,
                                       .BasicSize = {0, 0, 800, 450}};
    Site::TextBoxConfig::Instance() = {.TextColor = CairnConfig::STORY_TEXT_COLOR,
                                       .Position = {-200, 125, 0},
                                       .WaitAutoLow = 300,
                                       .WaitAutoNormal = 250,
                                       .WaitAutoHigh = 100,
                                       .WaitSkip = Span(10),
                                       .WaitBack = Span(10)};
    Site::SelectorConfig::Instance() = {.TextColor = CairnConfig::SELECTOR_TEXT_COLOR,
                                        .Style = SelectorStyleType::DEFAULT,
                                        .SlideInDuration = Span(1),
                                        .SelectorLife = Span(1.5f)};
    Site::EffectConfig::Instance() = {.ShutterSpan = Span(0.6f, 0.05f), .FadeSpan = Span(1)};
    Site::HistoryConfig::Instance() = {.TextColor = CairnConfig::HISTORY_TEXT_COLOR};
    Site::ErrorConfig::Instance() = {.TextColor = CairnConfig::ERROR_TEXT_COLOR};
    Site::SystemConfig::Instance() = {};
}

Json::Value ScoreBaseList() {
    const auto scores = SessionData::Get<std::vector<int>>(SCORE_BASE_LIST);
    return scores.empty() ? Json::Value() : boost::json::value_from(scores);
}

void ShowForward(const std::shared_ptr<TextProgress>& progress) {
    if (auto* dialog = NAutoPlayDialog::Singleton()) dialog->Show(progress);
    Tacet::TcPlugin::SetLightingUp(progress != nullptr);
}

void ShowSkip(bool show) {
    if (auto* dialog = NSkipDialog::Singleton()) dialog->Show(show);
    Tacet::TcPlugin::SetLightingUp(show);
}

void ShowBackward(bool show) {
    if (auto* dialog = NBackwardDialog::Singleton()) dialog->Show(show);
}

}  // namespace

// The engine's builder, which is created after this, calls OnEngineAwake.
void ScriptEngineController::OnCreate() {
    _State = ControllState::PREPARING;
    HierarchyBuilder::SetMainController(this);
    Config::SetInstance(std::make_shared<PersonalConfig>());
    SetSiteConfigs();
    CommonSceneManager::AwakeScene();
}

void ScriptEngineController::InitializeParams() const {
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
    PermanentMemory::Set(PermanentMemory::STORY, request);
}

void ScriptEngineController::OnEngineStart(const std::shared_ptr<Config>& /*config*/) {
    auto* handler = StoryHandler::Singleton();
    // The engine's configurations are clones of the one that OnCreate has installed.
    const auto with = [](auto action) {
        return [action](const std::shared_ptr<Config>& config) {
            action(std::static_pointer_cast<PersonalConfig>(config));
        };
    };
    DelegateEngine2Site& engine = handler->Engine2Site;
    engine.OnBeforeLoadScript = with([this](const ConfigRef& config) { OnBeforeLoadScript(config); });
    engine.OnFailedLoadScript = with([this](const ConfigRef&) { Start(ReturnWithError()); });
    engine.OnAfterLoadScript = with([this](const ConfigRef& config) { OnAfterScriptLoad(config); });
    engine.OnEndScript = with([this](const ConfigRef& config) { Start(OnEndScriptTask(config)); });
    engine.OnGotoAnotherScene =
        with([this](const ConfigRef& config) { Start(OnGotoAnotherSceneTask(config)); });
    engine.OnDispatchFinishSetting = [this](const FinishSetting& setting) {
        _FinishDestination = setting.Destination;
    };
    engine.OnShowForward = ShowForward;
    engine.OnShowBackward = ShowBackward;
    engine.OnShowSkip = ShowSkip;
    engine.OnShowSelector = [this](const auto& selector, const SelectChoiceHandler& choose) {
        Start(OnShowSelector(selector, choose));
    };
    engine.OnPressAnywhere = [this] { return OnPressAnywhere(); };
    engine.NeedsWaitPlayScript = [this] { return _ShowingSeekStory; };

    const std::shared_ptr<PlaySetting> setting = PlaySetting::Load();
    setting->PlayMode = PlaySetting::E_PlayMode::normal;
    handler->OnReceivePlaySetting(setting);
    _State = ControllState::READY;
}

// A tap beside the open menu closes it.
bool ScriptEngineController::OnPressAnywhere() const {
    Tacet::TcPlugin::SetLightingUp(false);
    auto* menu = NMenuDialog::Singleton();
    if (!menu || !menu->IsShown()) return false;
    menu->Hide();
    return true;
}

void ScriptEngineController::OnPause(bool paused) {
    if (!paused) return;
    auto* handler = StoryHandler::Singleton();
    if (handler && !handler->Progress()->IsManual()) handler->ChangeAuto2Manual();
    Tacet::TcPlugin::SetLightingUp(false);
}

void ScriptEngineController::OnDestroy() { Tacet::TcPlugin::SetLightingUp(false); }

static const auto type = ComponentType<ScriptEngineController>("ScriptEngineController");
