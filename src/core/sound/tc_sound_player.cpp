/*
 * Plays clips on one AudioSource, with starts and stops running as named coroutines. Music fades
 * out what is playing, swaps the clip and fades in to the stored volume, while effects play once
 * on top of each other. Initialize() must come first, because the other methods use source_.
 */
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
    play_ = Start(Play(std::move(audioClipInfo)), COROUTINE_NAME_PLAY);
}

void TcSoundPlayer::ForceStop(float fadeTime) {
    // Both coroutines must end first, or an old fade could go on changing the volume or stop the
    // source later.
    Component::Stop(COROUTINE_NAME_PLAY);
    Component::Stop(COROUTINE_NAME_STOP);
    // The cancelled fade-out no longer counts. Otherwise SetVolume() would stay blocked until its
    // planned end.
    fadeOutEnd_ = 0;
    stop_ = Start(Stop(fadeTime), COROUTINE_NAME_STOP);
}

void TcSoundPlayer::SetVolume(float volume) {
    constexpr float kGlide = 0.3f;  // seconds in which the volume changes
    if (Clock::Now() >= fadeOutEnd_) source_->FadeTo(volume, kGlide);
}

Task<> TcSoundPlayer::Play(std::shared_ptr<const AudioClipInfo> info) {
    if (info->type == SoundType::BGM)
        co_await PlayMusic(info);
    else
        PlayEffect(*info);
}

Task<> TcSoundPlayer::PlayMusic(std::shared_ptr<const AudioClipInfo> info) {
    const float fadeTime = info->option.fadeTime;
    if (IsPlaying()) co_await FadeOut(fadeTime);
    source_->SetClip(info->clip);
    source_->SetLoop(info->option.isLoop);
    source_->SetVolume(0);
    source_->Play();
    // Without a clip there is nothing to fade in, so the volume stays 0.
    if (info->clip) co_await FadeTo(TcSoundUtility::GetVolume(info->type), fadeTime);
}

void TcSoundPlayer::PlayEffect(const AudioClipInfo& info) {
    source_->SetVolume(TcSoundUtility::GetVolume(info.type));  // Stop() has set the volume to 0
    source_->PlayOnce(info.clip, source_->Volume());
}

Task<> TcSoundPlayer::Stop(float fadeTime) {
    if (IsPlaying()) co_await FadeOut(fadeTime);
}

Task<> TcSoundPlayer::FadeOut(float seconds) {
    fadeOutEnd_ = Clock::Now() + seconds;
    co_await FadeTo(0, seconds);
    source_->Stop();
}

Task<> TcSoundPlayer::FadeTo(float volume, float seconds) {
    source_->FadeTo(volume, seconds);
    // With 0 seconds there is no wait, so FadeOut(0) goes straight on to stopping the source.
    if (seconds > 0) co_await Seconds{seconds};
}

}  // namespace Tacet::Core
