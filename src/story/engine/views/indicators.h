// Small icons that show how the story is being read: automatically, backwards or skipping.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/ui.h"
#include "story/engine/site/text_progress.h"

namespace ScriptEngine {

// Makes a sprite pulse between bright and dark. `step` is in degrees of a sine wave per frame.
class Pulse {
public:
    explicit Pulse(int step) : step_(step) {}
    void Apply(Sprite& sprite);  // call it in each frame

private:
    static constexpr int FRAME_LIMIT = 360;
    int step_;
    int frame_ = 0;  // position in the sine wave, in degrees
};

// Shows an icon while the story continues by itself. A tap on the icon changes the speed.
class NAutoPlayDialog : public Component, public SceneSingleton<NAutoPlayDialog> {
public:
    void Show(std::shared_ptr<TextProgress> option);  // null hides the icon
    void Hide();
    void OnPressSpeed();

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void SelectSpeedImage();
    void SetSpriteName(const std::string& name);

    std::shared_ptr<TextProgress> option_;
    Ref<Sprite> spriteSpeed_;
    Ref<Button> button_;
    Pulse pulse_{3};
};

// The base of icons that only pulse, and do nothing when they are tapped.
class SwitchedIndicator : public Component {
public:
    void Show(bool enable);
    void Hide() { Show(false); }

    Ref<Object> WidgetObject;
    Ref<Sprite> WidgetBackground;  // the sprite that pulses

protected:
    void OnCreate() override { Hide(); }
    void OnUpdate() override;

private:
    Pulse pulse_{10};
};

// The icon that is shown while the story goes back.
class NBackwardDialog : public SwitchedIndicator, public SceneSingleton<NBackwardDialog> {};
// The icon that is shown while the story skips texts.
class NSkipDialog : public SwitchedIndicator, public SceneSingleton<NSkipDialog> {};

}  // namespace ScriptEngine
