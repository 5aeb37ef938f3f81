// Sets how a visual novel looks, and the functions that the engine calls while it plays.

#include "core/device/tc_plugin.h"
#include "core/net/cairn_config.h"
#include "platform/scene/component_types.h"
#include "reader/menu/menu_dialog.h"
#include "reader/script_engine_controller.h"
#include "state/user/user_dao.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/site/site_config.h"
#include "story/engine/views/indicators.h"

using namespace ScriptEngine;

namespace {

// Shortens waiting times for developers.
float Span(float seconds, float forDebuggers = 0.1f) { return User().debugUserFlag ? forDebuggers : seconds; }

// The light is on while there is a progress to show; a null progress switches it off.
void ShowForward(const std::shared_ptr<TextProgress>& progress) {
    if (auto* dialog = NAutoPlayDialog::Singleton()) dialog->Show(progress);
    Tacet::TcPlugin::SetLightingUp(progress != nullptr);
}

// Sets the same light as ShowForward, so the later of the two calls decides.
void ShowSkip(bool show) {
    if (auto* dialog = NSkipDialog::Singleton()) dialog->Show(show);
    Tacet::TcPlugin::SetLightingUp(show);
}

void ShowBackward(bool show) {
    if (auto* dialog = NBackwardDialog::Singleton()) dialog->Show(show);
}

}  // namespace

// Changes nothing in the controller, only the engine's shared settings. Each assignment replaces a
// whole object, so fields that aren't named return to their defaults. Span looks at the user here,
// so a later change of debugUserFlag has no effect until this runs again.
void ScriptEngineController::ConfigureEngine() const {
    Site::DisplayConfig::Instance() = {.Orientation = Site::DisplayConfig::OrientationType::HORIZONTAL,
                                       .DisplayFit = DisplayFitCode::WIDTH,
                                       .BasicSize = {0, 0, 800, 450}};
    // Span shortens the waits for skipping and going back from 10 to 0.1 for developers. The three
    // waits of automatic reading stay the same for them.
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
    // For developers the shutter takes 0.05 instead of 0.6, and the fade 0.1 instead of 1.
    Site::EffectConfig::Instance() = {.ShutterSpan = Span(0.6f, 0.05f), .FadeSpan = Span(1)};
    Site::HistoryConfig::Instance() = {.TextColor = CairnConfig::HISTORY_TEXT_COLOR};
    Site::ErrorConfig::Instance() = {.TextColor = CairnConfig::ERROR_TEXT_COLOR};
    Site::SystemConfig::Instance() = {};
}

// Three of these functions keep a pointer to this controller, so the engine mustn't call them
// after the controller is gone.
void ScriptEngineController::SetDelegates(DelegateEngine2Site& engine) {
    engine.OnEndScript = [this](const std::shared_ptr<Config>& config) {
        // The cast isn't checked at run time: the engine must have been given a PersonalConfig.
        Start(OnEndScriptTask(std::static_pointer_cast<PersonalConfig>(config)));
    };
    engine.OnShowForward = ShowForward;
    engine.OnShowBackward = ShowBackward;
    engine.OnShowSkip = ShowSkip;
    engine.OnShowSelector = [this](const auto& selector, const SelectChoiceHandler& choose) {
        Start(OnShowSelector(selector, choose));
    };
    // Reads the flag anew at each call, so the script waits just as long as PlayGame holds it.
    engine.NeedsWaitPlayScript = [this] { return showingSeekStory_; };
}

// A tap outside of the open menu closes it.
bool ScriptEngineController::OnPressAnywhere() {
    // Happens at every tap, even if no menu is open and the result is false.
    Tacet::TcPlugin::SetLightingUp(false);
    auto* menu = NMenuDialog::Singleton();
    if (!menu || !menu->IsShown()) return false;
    menu->Hide();
    return true;
}

// Only the start of a pause counts. Reading stays manual afterwards, as nothing here turns
// automatic reading on again. The light goes off even if there is no handler.
void ScriptEngineController::OnPause(bool paused) {
    if (!paused) return;
    auto* handler = StoryHandler::Singleton();
    if (handler && !handler->Progress()->IsManual()) handler->ChangeAuto2Manual();
    Tacet::TcPlugin::SetLightingUp(false);
}

// Covers the case that the controller goes away during automatic reading or skipping, while the
// light is on.
void ScriptEngineController::OnDestroy() { Tacet::TcPlugin::SetLightingUp(false); }

static const auto type = ComponentType<ScriptEngineController>("ScriptEngineController");
