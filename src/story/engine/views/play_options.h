// The base of dialogs for the reader's options: keeps the settings, and has a switch for vibration.
#pragma once

#include "platform/ui/ui.h"
#include "story/engine/site/play_setting.h"

namespace ScriptEngine {

class PlayOptions : public Component {
public:
    void OnPressVibrationOn();  // turns vibration on, and vibrates once as a sample
    void OnPressVibrationOff();

    // The button for the current state is disabled.
    Ref<Button> VibrationOnComponent, VibrationOffComponent;

protected:
    void EnableVibration(bool enabled);
    void ApplyToStory() const;

    std::shared_ptr<PlaySetting> option_;  // null before the dialog is first shown
};

}  // namespace ScriptEngine
