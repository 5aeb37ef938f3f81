// The stage as something to tap: whatever no other widget takes goes to the story.
#pragma once

#include "platform/scene/scene_singleton.h"

namespace ScriptEngine {

class NGameDialog : public Component, public SceneSingleton<NGameDialog> {
public:
    void OnPress(bool pressed);

protected:
    void OnCreate() override;  // listens to the touch area of its object
};

}  // namespace ScriptEngine
