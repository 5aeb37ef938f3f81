// Makes a button shrink under the finger and bounce back.
#pragma once

#include "platform/ui/ui.h"

class ButtonActionManager : public Component {
public:
    Ref<Object> tweenTarget;  // the object that shrinks; by default, the component's own object

    void Initialize();  // takes the current scale as the usual one
    void OnPress(bool isPressed);
    void ResetScale();

protected:
    void OnCreate() override;
    void OnStart() override { InitializeOnce(); }
    void OnEnable() override { ResetScale(); }
    void OnDisable() override { ResetScale(); }

private:
    void InitializeOnce();
    void TweenTo(const Vec3& factor, float seconds);
    Task<> PlayReleaseAnimation();

    Vec3 startScale_{1};
    bool initialized_ = false;
};
