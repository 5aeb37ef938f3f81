// Plays sounds for its object. Several sources sound at once. It falls silent when its object is hidden.
#pragma once

#include "platform/scene/component.h"
#include "platform/sound/audio_clip.h"

class Voice;

class AudioSource final : public Component {
public:
    // What Play plays. Another clip, or none, ends the one before.
    void SetClip(std::shared_ptr<AudioClip> clip);
    const std::shared_ptr<AudioClip>& Clip() const { return clip_; }

    void Play();  // from the beginning; a clip that is still loading begins as soon as it can
    // Beside everything that sounds here already, at this part of the source's volume.
    void PlayOnce(const std::shared_ptr<AudioClip>& clip, float scale = 1);
    // What sounds here fades away over that many seconds, also where its object is gone before.
    void Stop(float fade = 0);
    bool IsPlaying() const;
    double Position() const;  // seconds that have sounded of what Play began

    // From 0 to 1. Changes are heard as a short slide that doesn't click; set frame by frame they join to a
    // line.
    void SetVolume(float volume) { GlideTo(volume, 0); }
    void GlideTo(float volume, float seconds);
    float Volume() const { return volume_; }
    void SetMute(bool mute);
    void SetLoop(bool loop);
    bool IsLoop() const { return loop_; }
    // Goes on where all others rest: a film's sound.
    void SetInFront(bool inFront);

protected:
    void OnDisable() override { Stop(); }

private:
    struct Sounding {
        std::shared_ptr<Voice> voice;
        float scale;
    };

    std::shared_ptr<Voice> Begin(const std::shared_ptr<AudioClip>& clip, float scale);
    void StopClip();
    void Apply(float slide = 0);

    std::shared_ptr<AudioClip> clip_;
    std::shared_ptr<Voice> clipVoice_;  // the one that Play began
    std::vector<Sounding> sounding_;
    float volume_ = 1;
    bool mute_ = false;
    bool loop_ = false;
    bool inFront_ = false;
};
