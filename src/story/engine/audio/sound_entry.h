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
    void SetMasterVolume(float volume);

protected:
    void OnCreate() override { audio_ = GetOrAdd<AudioSource>(); }

private:
    // The fade starts as soon as the sound `awaited` has loaded. `seconds` is the time for the whole way
    // between 0 and 1.
    void Fade(float level, float seconds, std::shared_ptr<AudioClip> awaited);
    Task<> Fading(float level, float seconds, std::shared_ptr<AudioClip> awaited);
    void SetLevel(float level);

    Ref<AudioSource> audio_;
    TaskHandle effecting_;
    float masterVolume_ = 1;
    float fadeLevel_ = 1;  // 0 to 1; multiplied by masterVolume_
    bool hasBegun_ = false;
};

}  // namespace ScriptEngine
