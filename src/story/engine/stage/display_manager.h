// Fits the stage to the screen.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/ui.h"
#include "story/engine/site/site_config.h"

namespace ScriptEngine {

class Config;

class DisplayManager : public Component, public SceneSingleton<DisplayManager> {
public:
    // For each new configuration of a story. It stays in force when the window changes its shape.
    void Adjust(const Config& config, const std::vector<Camera*>& cameras);

    Ref<UIRoot> Root;
    Rect BackgroundRect;  // the stage, in its own units; empty before the first Adjust
    Rect CameraRect;      // the part of the screen that it fills, as shares of it

protected:
    void OnUpdate() override;

private:
    void Fit();

    DisplayFitCode fit_{};
    std::vector<Ref<Camera>> cameras_;
    Vec2 screen_{0};  // to which it is fitted
};

}  // namespace ScriptEngine
