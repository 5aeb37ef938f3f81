// Passes taps on the stage to the story, unless another widget takes them.
#pragma once

#include "platform/scene/scene_singleton.h"

namespace ScriptEngine {

// The area of the stage that takes taps. It isn't a dialog, in spite of its name.
class NGameDialog : public Component, public SceneSingleton<NGameDialog> {
public:
    void OnPress(bool pressed);  // true: a touch has begun

protected:
    void OnCreate() override;
};

}  // namespace ScriptEngine
