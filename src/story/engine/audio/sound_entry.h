// One sound of an AudioPlayer, with its own fades. The channel's volume is applied to all of its sounds.
#pragma once

#include "platform/sound/audio_source.h"

namespace ScriptEngine {

class SoundEntry : public Component {
public:
    void Load(std::shared_ptr<AudioClip> clip, bool loop);
    // Starts the sound on the first call. Later calls do nothing, even if the sound has ended.
    void Play();
    // Fade from the current volume. If the sound is still loading, the fade starts when it has loaded.
    void FadeIn(float seconds) { Fade(1, seconds, audio_->Clip()); }
    void FadeOut(float seconds) { Fade(0, seconds, audio_->Clip()); }
    // Fades out as soon as `next` has loaded, so that there is no silence between the two sounds.
    void FadeOut(float seconds, const SoundEntry& next) { Fade(0, seconds, next.audio_->Clip()); }
    void End(float seconds);  // deletes the object; the sound still fades out for this many seconds
    void SetMasterVolume(float volume);  // sets the volume of the whole channel

protected:
    void OnCreate() override { audio_ = GetOrAdd<AudioSource>(); }

private:
    // Changes the volume to `level`, as soon as the sound `awaited` has loaded. `seconds` is the time for the
    // whole way between 0 and 1. Ends the current fade.
    void Fade(float level, float seconds, std::shared_ptr<AudioClip> awaited);
    // Runs one fade: waits until the sound `awaited` has loaded, then changes the volume step by step.
    Task<> Fading(float level, float seconds, std::shared_ptr<AudioClip> awaited);
    void SetLevel(float level);  // sets the volume after fades, 0 to 1

    Ref<AudioSource> audio_;
    TaskHandle effecting_;    // the current fade
    float masterVolume_ = 1;  // volume of the whole channel, 0 to 1
    float level_ = 1;         // volume after fades, 0 to 1; multiplied by masterVolume_
    bool hasBegun_ = false;   // Play has been called
};

}  // namespace ScriptEngine
