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

    Ref<UIRoot> Root;     // root of the stage's widgets
    Rect BackgroundRect;  // the stage's area in layout units; empty before the first Adjust
    Rect CameraRect;      // the stage's place as shares of the screen; it may exceed the screen

protected:
    void OnUpdate() override;

private:
    void Fit();  // fits the stage to the current size of the window

    DisplayFitCode fit_{};              // which sides of the screen the stage fills
    std::vector<Ref<Camera>> cameras_;  // the cameras that are fitted to the stage
    Vec2 screen_{0};                    // the size of the screen that the stage was fitted to
};

}  // namespace ScriptEngine
