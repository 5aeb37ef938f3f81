// Three white flashes over the whole stage.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/texture.h"

namespace ScriptEngine {

class FlashEffect : public Component, public SceneSingleton<FlashEffect> {
public:
    static constexpr int STEP_MAX = 12;  // frames that all three flashes take together

    // Flashes. To flash again, call Off first.
    void On();
    void Off();
    void Done();  // ends the flashes; they can only start again after Off

    Ref<Texture> TextureObject;

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    enum class StepCode { Off, On, Done };
    void EnableImage(bool shown) const;

    StepCode step_ = StepCode::Off;
    int stepCount_ = 0;  // frames since the flashes started
};

}  // namespace ScriptEngine
