// Makes any widget fade in and out repeatedly, for example the button for news.
#pragma once

#include "platform/ui/ui.h"

class NewsTopicsTween : public TweenAlpha {
public:
    void ResetAlpha();  // restores the fading between visible and invisible

protected:
    void OnCreate() override;
    void OnDisable() override { Set(Host(), 1); }
};
