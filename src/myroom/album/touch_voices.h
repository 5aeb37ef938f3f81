// The places of a still at which somebody speaks, and the balloon with their words.
#pragma once

#include "platform/scene/component.h"
#include "platform/sound/audio_clip.h"
#include "shared/story/album_item.h"

class TouchVoices : public Component {
public:
    Ref<Object> balloon;  // set by the layout

    void Set(const std::vector<TouchVoiceInfoDto>& voices);  // in place of those before
    void End();                                              // the voice that speaks falls silent

private:
    Task<> Load(std::string file, std::string words);
    Task<> Speak(std::shared_ptr<AudioClip> clip, std::string words);

    TaskHandle loading_, speaking_;
};
