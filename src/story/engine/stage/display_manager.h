// Fits the stage to the screen.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/ui.h"
#include "story/engine/site/site_config.h"

namespace ScriptEngine {

class Config;

class DisplayManager : public Component, public SceneSingleton<DisplayManager> {
public:
    // Fits the stage and these cameras to the screen. Call it for each new configuration of a story. Later
    // changes of the window's size are handled automatically.
    void Adjust(const Config& config, const std::vector<Camera*>& cameras);

    Ref<UIRoot> Root;
    Rect BackgroundRect;  // the stage's area in layout units; empty before the first Adjust
    Rect CameraRect;      // the stage's place as shares of the screen; it may exceed the screen

protected:
    void OnUpdate() override;

private:
    void Fit();

    DisplayFitCode fit_{};
    std::vector<Ref<Camera>> cameras_;
    Vec2 fittedScreen_{0};
};

}  // namespace ScriptEngine
