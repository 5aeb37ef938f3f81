// The reader's options while a story plays: text box, vibration, and the volume of music and voices.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/controls/slider.h"
#include "story/engine/views/play_options.h"

class NOptionDialog : public ScriptEngine::PlayOptions, public SceneSingleton<NOptionDialog> {
public:
    void Show(std::shared_ptr<ScriptEngine::PlaySetting> setting);
    void Hide();  // also saves the changes
    bool IsShown() const { return DialogObject->IsActive(); }

    void OnSliderChange();  // shows the new transparency on the sample text box
    void OnVolumeSliderChange();
    void OnPressClose();
    void OnPress(bool pressed);  // closes the dialog when it is touched

    Ref<Object> DialogObject;  // contains the sliders; hidden while the dialog is closed
    // Sliders for the text box's transparency, for music, and for sound effects and voices.
    Ref<Slider> SliderComponent, SliderBgmComponent, SliderSeComponent;
    Ref<Sprite> PreviewComponent;  // a sample of the text box with the chosen transparency

protected:
    void OnCreate() override;

private:
    void SetTransparency(float alpha);
};
