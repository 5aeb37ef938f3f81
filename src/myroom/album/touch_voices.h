// Plays a voice when the reader touches certain places of a picture, and shows its words in a speech balloon.
#pragma once

#include "platform/scene/component.h"
#include "platform/sound/audio_clip.h"
#include "shared/story/album_item.h"

class TouchVoices : public Component {
public:
    Ref<Object> balloon;

    void SetVoices(const std::vector<TouchVoiceInfoDto>& voices);
    void StopVoice();

private:
    Task<> LoadAndSpeak(std::string file, std::string words);
    Task<> Speak(std::shared_ptr<AudioClip> clip, std::string words);

    TaskHandle loadTask_, speakTask_;
};
