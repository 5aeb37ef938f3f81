// Three white flashes over the whole stage.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/texture.h"

namespace ScriptEngine {

class FlashEffect : public Component, public SceneSingleton<FlashEffect> {
public:
    static constexpr int STEP_MAX = 12;  // frames that all three flashes take together

    // Starts the three flashes. To flash again, call Off first.
    void On();
    void Off();
    void Done();  // ends the flashes; On does nothing until Off is called

    Ref<Texture> TextureObject;  // the white area that flashes

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    enum class StepCode { Off, On, Done };  // Done: the flashes have ended, but can't start again yet
    void EnableImage(bool shown) const;

    StepCode step_ = StepCode::Off;
    int stepCount_ = 0;  // frames since the flashes started
};

}  // namespace ScriptEngine
