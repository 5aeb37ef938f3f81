// The reader's options while a story plays: text box, vibration, and how loud music and voices are.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/controls/slider.h"
#include "story/engine/views/play_options.h"

class NOptionDialog : public ScriptEngine::PlayOptions, public SceneSingleton<NOptionDialog> {
public:
    void Show(std::shared_ptr<ScriptEngine::PlaySetting> setting);
    void Hide();  // what was changed is kept
    bool IsShown() const { return DialogObject->IsActive(); }

    void OnSliderChange();
    void OnVolumeSliderChange();  // can be heard at once
    void OnPressClose();
    void OnPress(bool pressed);

    // Set by the layout.
    Ref<Object> DialogObject;
    Ref<Slider> SliderComponent, SliderBgmComponent, SliderSeComponent;
    Ref<Sprite> PreviewComponent;  // a text box as transparent as the story's will be

protected:
    void OnCreate() override;

private:
    void SetTransparency(float alpha);
};
