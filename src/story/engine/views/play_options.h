// What the dialogs that edit the reader's options have in common: the settings, and the switch for vibration.
#pragma once

#include "platform/ui/ui.h"
#include "story/engine/site/play_setting.h"

namespace ScriptEngine {

class PlayOptions : public Component {
public:
    void OnPressVibrationOn();  // with a sample
    void OnPressVibrationOff();

    // Set by the layout. The one for the current state can't be pressed.
    Ref<Button> VibrationOnComponent, VibrationOffComponent;

protected:
    void EnableVibration(bool enabled);
    void Send() const;  // the story goes on with these settings at once

    std::shared_ptr<PlaySetting> option_;  // null before the dialog is first shown
};

}  // namespace ScriptEngine
