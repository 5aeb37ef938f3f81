/*
 * Plays sounds for a component and keeps their voices in step with its settings. Begin starts a
 * voice and lists it in `playing_`; ApplySettings then passes volume, mute, loop and pause
 * behaviour to all listed voices. `clipVoice_` marks the one voice that belongs to the clip, while
 * sounds from PlayOnce are only in the list.
 */
#include "platform/sound/audio_source.h"

#include "platform/sound/sound_output.h"
#include "platform/sound/voice.h"

namespace {

std::uint16_t Milliseconds(float seconds) {
    // 0.25 becomes 250. The limit of one minute keeps the number within 16 bits, which end at
    // 65,535.
    return static_cast<std::uint16_t>(std::clamp(seconds * 1000, 0.0f, 60'000.0f));
}

}  // namespace

void AudioSource::SetClip(std::shared_ptr<AudioClip> clip) {
    // Setting the same clip again doesn't interrupt it.
    if (clip == clip_) return;
    StopClip();
    clip_ = std::move(clip);
}

void AudioSource::Play() {
    // Starts the clip over instead of layering it; sounds from PlayOnce play on.
    StopClip();
    if (clip_) clipVoice_ = Begin(clip_, 1);
    ApplySettings();
}

void AudioSource::PlayOnce(const std::shared_ptr<AudioClip>& clip, float scale) {
    if (clip) Begin(clip, scale);
    ApplySettings();
}

std::shared_ptr<Voice> AudioSource::Begin(const std::shared_ptr<AudioClip>& clip, float scale) {
    if (!IsEnabledAndShown()) return nullptr;
    return playing_.emplace_back(PlayingSound{SoundOutput::Play(clip), scale}).voice;
}

void AudioSource::Stop(float fade) {
    for (const PlayingSound& playing : playing_) {
        playing.voice->settings.stopped = true;
        playing.voice->settings.fade = Milliseconds(fade);
    }
    // Once off the list, the voices get no more settings, so a later change can't replace their
    // fade. IsPlaying() is false at once, even while they fade out.
    playing_.clear();
    clipVoice_ = nullptr;
}

void AudioSource::StopClip() {
    if (!clipVoice_) return;
    clipVoice_->settings.stopped = true;
    std::erase_if(playing_, [this](const PlayingSound& playing) { return playing.voice == clipVoice_; });
    clipVoice_ = nullptr;
}

bool AudioSource::IsPlaying() const {
    return std::ranges::any_of(playing_,
                               [](const PlayingSound& playing) { return !playing.voice->HasEnded(); });
}

double AudioSource::Position() const { return clipVoice_ ? clipVoice_->Position() : 0; }

void AudioSource::FadeTo(float volume, float seconds) {
    // Written as a comparison so that NaN becomes 0, which std::clamp would let through.
    volume_ = volume > 0 ? std::min(volume, 1.0f) : 0;
    ApplySettings(seconds);
}

void AudioSource::SetMute(bool mute) {
    mute_ = mute;
    ApplySettings();
}

void AudioSource::SetLoop(bool loop) {
    loop_ = loop;
    ApplySettings();
}

void AudioSource::SetIgnoresPause(bool ignoresPause) {
    ignoresPause_ = ignoresPause;
    ApplySettings();
}

void AudioSource::ApplySettings(float fade) {
    // Only the list forgets ended voices. `clipVoice_` keeps its own, so Position() can still ask
    // it.
    std::erase_if(playing_, [](const PlayingSound& playing) { return playing.voice->HasEnded(); });
    for (const PlayingSound& playing : playing_) {
        Voice::Settings& settings = playing.voice->settings;
        // A source at 0.8 with a scale of 0.5 plays at 0.4.
        const float volume = mute_ ? 0 : volume_ * playing.scale;
        // A voice that hasn't started yet begins at its full volume, unless it fades in from silence.
        const bool fades = playing.voice->HasBegun() || settings.volume == 0;
        // The fade is only touched when the target volume changes, so SetLoop in the middle of a
        // fade doesn't cut it short.
        if (volume != settings.volume) settings.fade = fades ? Milliseconds(fade) : 0;
        settings.volume = volume;
        // Only the clip repeats; a sound from PlayOnce ends by itself even when the source loops.
        settings.loop = loop_ && playing.voice == clipVoice_;
        settings.ignoresPause = ignoresPause_;
    }
}
