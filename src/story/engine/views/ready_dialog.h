// The icon that asks the reader to tap to continue.
#pragma once

#include "platform/scene/scene_singleton.h"

class ReadyDialog : public Component, public SceneSingleton<ReadyDialog> {
public:
    void Show();  // also restarts the icon's animations
    void Hide();

protected:
    void OnCreate() override { Hide(); }
};
