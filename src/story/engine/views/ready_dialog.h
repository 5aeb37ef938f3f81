// The mark that says: tap to go on.
#pragma once

#include "platform/scene/scene_singleton.h"

class ReadyDialog : public Component, public SceneSingleton<ReadyDialog> {
public:
    void Show();  // its tweens let it appear
    void Hide();

protected:
    void OnCreate() override { Hide(); }
};
