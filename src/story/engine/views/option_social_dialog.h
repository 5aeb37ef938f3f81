// The options panel of the engine's own menu. The sliders take effect immediately. All options are saved when
// the panel closes.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/controls/slider.h"
#include "story/engine/views/play_options.h"

namespace ScriptEngine {

// "Social" has no meaning here.
class NOptionSocialDialog : public PlayOptions, public SceneSingleton<NOptionSocialDialog> {
public:
    void Show(const PlaySetting& setting);
    void Hide();
    bool IsShown() const { return Host().IsActive(); }

    void OnPressClose() { Hide(); }
    void OnSliderChange();

    Ref<Slider> SliderTexboxTransparency, SliderBgmVolume, SliderSeVolume, SliderVoiceVolume;

protected:
    void OnCreate() override { Hide(); }
};

}  // namespace ScriptEngine
