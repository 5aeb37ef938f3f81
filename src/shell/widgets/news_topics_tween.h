// Makes a widget fade in and out repeatedly, such as the button for news.
#pragma once

#include "platform/ui/ui.h"

class NewsTopicsTween : public TweenAlpha {
public:
    void ResetAlpha();  // restores the range of the fading

protected:
    void OnCreate() override;
    void OnDisable() override { Set(Host(), 1); }
};
