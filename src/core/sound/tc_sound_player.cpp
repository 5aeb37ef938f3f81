#include "core/sound/tc_sound_player.h"

#include "core/sound/tc_sound_utility.h"
#include "platform/scene/clock.h"
#include "platform/scene/object.h"

namespace Tacet::Core {

using TcSoundUtility::SoundType;

void TcSoundPlayer::Initialize() {
    source_ = GetOrAdd<AudioSource>();
    source_->SetLoop(true);
}

void TcSoundPlayer::PlayAsync(std::shared_ptr<const AudioClipInfo> audioClipInfo) {
    Start(Play(std::move(audioClipInfo)), COROUTINE_NAME_PLAY);
}

void TcSoundPlayer::ForceStop(float fadeTime) {
    Component::Stop(COROUTINE_NAME_PLAY);
    Component::Stop(COROUTINE_NAME_STOP);
    Start(Stop(fadeTime), COROUTINE_NAME_STOP);
}

void TcSoundPlayer::SetVolume(float volume) {
    constexpr float kGlide = 0.3f;  // seconds
    if (!IsFading) source_->GlideTo(volume, kGlide);  // a fade finds the new volume by itself, without a jump
}

Task<> TcSoundPlayer::Play(std::shared_ptr<const AudioClipInfo> info) {
    IsFading = true;
    if (info->type == SoundType::BGM)
        co_await PlayMusic(info);
    else
        PlayEffect(*info);
    IsFading = false;
}

Task<> TcSoundPlayer::PlayMusic(std::shared_ptr<const AudioClipInfo> info) {
    const float fadeTime = info->option.fadeTime;
    if (IsPlaying()) co_await FadeOut(fadeTime);
    source_->SetClip(info->clip);
    source_->SetLoop(info->option.isLoop);
    source_->SetVolume(fadeTime > 0 ? 0 : TcSoundUtility::GetVolume(info->type));
    source_->Play();
    if (info->clip) co_await FadeIn(info->type, fadeTime);
}

void TcSoundPlayer::PlayEffect(const AudioClipInfo& info) {
    source_->SetVolume(TcSoundUtility::GetVolume(info.type));  // a stop has left it silent
    source_->PlayOnce(info.clip, source_->Volume());
}

Task<> TcSoundPlayer::Stop(float fadeTime) {
    IsFading = IsPlaying();
    if (!IsFading) co_return;
    co_await FadeOut(fadeTime);
    IsFading = false;
}

Task<> TcSoundPlayer::FadeIn(SoundType type, float fadeTime) {
    if (fadeTime > 0) {
        for (float progress = 0; progress < 1; progress += Clock::Delta() / fadeTime) {
            source_->SetVolume(progress * TcSoundUtility::GetVolume(type));
            co_await NextFrame{};
        }
    }
    source_->SetVolume(TcSoundUtility::GetVolume(type));
}

// To silence, in which the source has stopped.
Task<> TcSoundPlayer::FadeOut(float fadeTime) {
    if (fadeTime > 0) {
        const float start = source_->Volume();
        for (float progress = 0; progress < 1; progress += Clock::Delta() / fadeTime) {
            source_->SetVolume(start * (1 - progress));
            co_await NextFrame{};
        }
    }
    source_->Stop();
    source_->SetVolume(0);
}

}  // namespace Tacet::Core
