// Mixes all playing sounds. The main thread passes them to the mixing thread without a lock, so neither
// thread ever waits for the other.
#pragma once

#include "platform/sound/voice.h"

class Mixer {
public:
    // Main thread only.
    std::shared_ptr<Voice> Play(std::shared_ptr<const AudioClip> clip);
    // Pauses all voices except those with `ignoresPause`, or resumes them.
    void PauseOthers(bool pause) { pausesOthers_ = pause; }
    void CompleteFrame();  // passes this frame's changes to the mixing thread
    bool IsIdle() const { return voices_.empty(); }
    // Fades all sounds out and pauses them, or resumes them.
    void SetPaused(bool silence) { isPaused_ = silence; }
    bool IsSilent() const { return isSilent_; }  // whether the fade-out is complete
    void Clear();                                // removes all voices; Mix must not run at the same time

    // Mixing thread only: writes the next samples, left and right in turn.
    void Mix(std::span<float> samples);

private:
    void TakeNewVoices();
    void MixVoices(std::span<float> samples);
    void ApplyVolume(std::span<float> samples);

    std::vector<std::shared_ptr<Voice>> voices_;  // main thread only
    bool pausesOthers_ = false;
    std::atomic<Voice*> newVoices_ = nullptr;  // linked list, waiting for the mixing thread
    std::atomic<bool> isPaused_ = false;
    std::atomic<bool> isSilent_ = false;

    // Mixing thread only.
    Voice* mixedVoices_ = nullptr;  // linked list of the voices being mixed
    float gain_ = 1;
};
