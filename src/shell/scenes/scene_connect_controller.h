// The scene between two others. It turns the screen to the side that the next one needs.
#pragma once

#include "platform/ui/ui.h"
#include "shell/scenes/scene_name.h"

class SceneConnectController : public Component {
public:
    Ref<Object> FooderHeaderPanel;  // stands in for the bars of the app, which go with their scene

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void ShowBackground(const Color& color);
    void ShowBars(bool shown);
    void ArriveAt(SceneName next);

    bool portraitFlag_ = true;  // how the screen was held before
};
