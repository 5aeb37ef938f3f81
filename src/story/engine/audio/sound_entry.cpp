#include "story/engine/audio/sound_entry.h"

#include "platform/scene/clock.h"

namespace ScriptEngine {

void SoundEntry::Load(std::shared_ptr<AudioClip> clip, bool loop) {
    _Audio->SetClip(std::move(clip));
    _Audio->SetLoop(loop);
}

void SoundEntry::Play() {
    if (std::exchange(hasBegun_, true)) return;
    _Audio->Play();
}

void SoundEntry::SetMasterVolume(float volume) {
    _MasterVolume = volume;
    SetLevel(level_);
}

void SoundEntry::SetLevel(float level) {
    level_ = level;
    _Audio->SetVolume(level_ * _MasterVolume);
}

void SoundEntry::Fade(float level, float seconds, std::shared_ptr<AudioClip> awaited) {
    _Effecting.Stop();
    _Effecting = Start(Fading(level, seconds, std::move(awaited)));
}

Task<> SoundEntry::Fading(float level, float seconds, std::shared_ptr<AudioClip> awaited) {
    while (awaited && awaited->State() == AudioClip::LoadState::Loading) co_await NextFrame{};
    const float way = level < level_ ? -1 : 1;
    while (seconds > 0 && (level - level_) * way > 0) {
        SetLevel(std::clamp(level_ + way * Clock::Delta() / seconds, 0.0f, 1.0f));
        co_await NextFrame{};
    }
    SetLevel(level);
}

}  // namespace ScriptEngine
