// The places of a still at which somebody speaks, and the balloon with their words.
#pragma once

#include "myroom/album.h"
#include "platform/scene/component.h"

class TouchVoices : public Component {
public:
    Ref<Object> balloon;  // set by the layout

    void Set(const std::vector<TouchVoiceInfoDto>& voices);  // in place of those before
    void End();                                              // whoever speaks falls silent

private:
    Task<> Speak(std::string file, std::string words);

    TaskHandle speaking_;
};
