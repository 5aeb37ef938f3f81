/*
 * Keeps the vibration option in step with its two buttons, and passes the settings to the story
 * when a derived dialog calls ApplyToStory().
 */
#include "story/engine/views/play_options.h"

#include "platform/device/vibration.h"
#include "platform/scene/component_types.h"
#include "story/engine/loop/story_handler.h"

namespace ScriptEngine {

void PlayOptions::OnPressVibrationOn() {
    EnableVibration(true);
    Service<Vibration>().Vibrate();
}

void PlayOptions::OnPressVibrationOff() { EnableVibration(false); }

void PlayOptions::EnableVibration(bool enabled) {
    // Without settings the buttons still switch, but the choice isn't stored.
    if (option_) option_->EnableVibrate = enabled;
    // If vibration is on, the "on" button is disabled and "off" can be tapped.
    VibrationOnComponent->SetEnabled(!enabled);
    VibrationOffComponent->SetEnabled(enabled);
}

void PlayOptions::ApplyToStory() const {
    // Without a StoryHandler, the settings just stay in `option_`.
    if (auto* handler = StoryHandler::Singleton()) handler->OnReceivePlaySetting(option_);
}

static const auto type = ComponentType<PlayOptions>("ScriptEngine.PlayOptions")
                             .Field("VibrationOn", &PlayOptions::VibrationOnComponent)
                             .Field("VibrationOff", &PlayOptions::VibrationOffComponent)
                             .Method("OnPressVibrationOn", &PlayOptions::OnPressVibrationOn)
                             .Method("OnPressVibrationOff", &PlayOptions::OnPressVibrationOff);

}  // namespace ScriptEngine
