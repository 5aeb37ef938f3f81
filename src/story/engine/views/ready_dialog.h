// The mark that says: tap to go on.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/tween.h"

class ReadyDialog : public Component, public SceneSingleton<ReadyDialog> {
public:
    void Show();  // fades in
    void Hide();

protected:
    void OnCreate() override;

private:
    Ref<TweenAlpha> _Tween;
};
