// One sound of a channel, with its own fades. How loud the channel is holds for all of them.
#pragma once

#include "platform/sound/audio_source.h"

namespace ScriptEngine {

class SoundEntry : public Component {
public:
    void Load(std::shared_ptr<AudioClip> clip, bool loop);
    // Begins it the first time. One that sounds, or that has come to its end, is left alone.
    void Play();
    // From as loud as it is now. A sound that is still loading waits with its fade.
    void FadeIn(float seconds) { Fade(1, seconds, audio_->Clip()); }
    void FadeOut(float seconds) { Fade(0, seconds, audio_->Clip()); }
    // In favour of another, once that one can be heard: there is no silence between them.
    void FadeOut(float seconds, const SoundEntry& next) { Fade(0, seconds, next.audio_->Clip()); }
    void End(float seconds);  // its object goes at once, the sound fades that long
    void SetMasterVolume(float volume);

protected:
    void OnCreate() override { audio_ = GetOrAdd<AudioSource>(); }

private:
    void Fade(float level, float seconds, std::shared_ptr<AudioClip> awaited);
    Task<> Fading(float level, float seconds, std::shared_ptr<AudioClip> awaited);
    void SetLevel(float level);

    Ref<AudioSource> audio_;
    TaskHandle effecting_;
    float masterVolume_ = 1;
    float level_ = 1;  // the share of it that the fades have left
    bool hasBegun_ = false;
};

}  // namespace ScriptEngine
