// The reader's options: text board, vibration, and how loud music and voices are.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/controls/slider.h"
#include "platform/ui/ui.h"

namespace ScriptEngine {
class PlaySetting;
}

class NOptionDialog : public Component, public SceneSingleton<NOptionDialog> {
public:
    void Show(const std::shared_ptr<ScriptEngine::PlaySetting>& setting);
    void Hide();
    bool IsShown() const;

    void OnPressVibrationOn();
    void OnPressVibrationOff();
    void OnSliderChange();
    void OnVolumeSliderChange();
    void OnPressClose();
    void OnPress(bool pressed);

protected:
    void OnStart() override;

public:  // set by the layout
    Ref<Object> DialogObject;
    Ref<Button> VibrationOnComponent, VibrationOffComponent;
    Ref<Slider> SliderComponent, SliderBgmComponent, SliderSeComponent;
    Ref<Sprite> PreviewComponent;

private:
    void EnableVibration(bool enabled);
    void SetTransparency(float alpha);
    void Send();
    Task<> Showing();

    std::shared_ptr<ScriptEngine::PlaySetting> _Option;
};
