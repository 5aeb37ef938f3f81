// Plays sounds, several at a time. They stop when the source's object is hidden.
#pragma once

#include "platform/scene/component.h"
#include "platform/sound/audio_clip.h"

class Voice;

class AudioSource final : public Component {
public:
    // Sets the clip for Play; null for none. Stops the previous clip.
    void SetClip(std::shared_ptr<AudioClip> clip);
    const std::shared_ptr<AudioClip>& Clip() const { return clip_; }

    void Play();  // from the beginning; a clip that is still loading starts once it is loaded
    // Plays a clip in addition to all current sounds. `scale` is multiplied by the source's volume.
    void PlayOnce(const std::shared_ptr<AudioClip>& clip, float scale = 1);
    // Fades all of this source's sounds out in `fade` seconds, even if its object is destroyed before that.
    void Stop(float fade = 0);
    bool IsPlaying() const;
    double Position() const;  // seconds played since Play

    // From 0 to 1. Each change is a short fade, so it doesn't click, and a volume that is set in every frame
    // changes smoothly.
    void SetVolume(float volume) { FadeTo(volume, 0); }
    void FadeTo(float volume, float seconds);
    float Volume() const { return volume_; }
    void SetMute(bool mute);
    void SetLoop(bool loop);  // repeats the clip of Play
    bool IsLoop() const { return loop_; }
    // Keeps this source playing while SoundOutput::PauseOthers pauses the others: for a film's sound.
    void SetIgnoresPause(bool ignoresPause);

protected:
    void OnDisable() override { Stop(); }

private:
    struct PlayingSound {
        std::shared_ptr<Voice> voice;
        float scale;
    };

    // Returns null if the source is disabled or its object hidden.
    std::shared_ptr<Voice> Begin(const std::shared_ptr<AudioClip>& clip, float scale);
    void StopClip();                     // stops only the sound that Play has started
    void ApplySettings(float fade = 0);  // `fade` is in seconds

    std::shared_ptr<AudioClip> clip_;
    std::shared_ptr<Voice> clipVoice_;
    std::vector<PlayingSound> playing_;  // including clipVoice_
    float volume_ = 1;
    bool mute_ = false;
    bool loop_ = false;
    bool ignoresPause_ = false;
};
