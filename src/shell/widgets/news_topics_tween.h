// Lets a widget glow softly, as the button for news does.
#pragma once

#include "platform/ui/ui.h"

class NewsTopicsTween : public TweenAlpha {
public:
    void ResetAlpha();

protected:
    void OnCreate() override;
    void OnDisable() override { Set(Host(), 1); }
};
