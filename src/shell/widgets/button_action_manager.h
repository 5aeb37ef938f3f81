// Makes a button shrink under the finger and bounce back.
#pragma once

#include "platform/ui/ui.h"

class ButtonActionManager : public Component {
public:
    Ref<Object> tweenTarget;  // the object that shrinks; by default, the component's own object

    void Initialize();             // takes the current scale as the usual one
    void OnPress(bool isPressed);  // shrinks the button, or lets it bounce back
    void ResetScale();             // restores the usual scale at once

protected:
    void OnCreate() override;
    void OnStart() override { InitializeOnce(); }
    void OnEnable() override { ResetScale(); }
    void OnDisable() override { ResetScale(); }

private:
    void InitializeOnce();                            // calls Initialize, unless it was called
    void TweenTo(const Vec3& factor, float seconds);  // changes the scale; 1 is the usual one
    Task<> PlayReleaseAnimation();                    // lets the button bounce back

    Vec3 startScale_{1};        // the usual scale
    bool initialized_ = false;  // startScale_ is set
};
