/*
 * Plays one clip through an AudioSource whose volume is the fade level times the channel's volume.
 * Fades run as a task that moves the level a little in each frame, and a new fade continues from
 * the level reached so far.
 */
#include "story/engine/audio/sound_entry.h"

#include "platform/scene/clock.h"
#include "platform/scene/object.h"

namespace ScriptEngine {

void SoundEntry::Load(std::shared_ptr<AudioClip> clip, bool loop) {
    audio_->SetClip(std::move(clip));
    audio_->SetLoop(loop);
}

void SoundEntry::Play() {
    if (std::exchange(hasBegun_, true)) return;
    audio_->Play();
}

void SoundEntry::End(float seconds) {
    audio_->Stop(seconds);
    Host().Destroy();
}

void SoundEntry::SetMasterVolume(float volume) {
    masterVolume_ = volume;
    SetLevel(fadeLevel_);
}

void SoundEntry::SetLevel(float level) {
    fadeLevel_ = level;
    audio_->SetVolume(fadeLevel_ * masterVolume_);
}

void SoundEntry::Fade(float level, float seconds, std::shared_ptr<AudioClip> awaited) {
    // Two fades at once would both change fadeLevel_ and pull it in different directions.
    effecting_.Stop();
    effecting_ = Start(Fading(level, seconds, std::move(awaited)));
}

Task<> SoundEntry::Fading(float level, float seconds, std::shared_ptr<AudioClip> awaited) {
    while (awaited && awaited->State() == AudioClip::LoadState::Loading) co_await NextFrame{};
    // With 2 seconds, a fade from 0.5 to 0 takes 1 second, because the speed is that of the whole
    // way.
    const float way = level < fadeLevel_ ? -1 : 1;
    while (seconds > 0 && (level - fadeLevel_) * way > 0) {
        SetLevel(std::clamp(fadeLevel_ + way * Clock::Delta() / seconds, 0.0f, 1.0f));
        co_await NextFrame{};
    }
    // Ends exactly on the target after the last step, and does the whole change if `seconds` is 0.
    SetLevel(level);
}

}  // namespace ScriptEngine
