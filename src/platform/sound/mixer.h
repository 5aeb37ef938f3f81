// Adds up everything that sounds. The main thread hands voices over without a lock, so that neither thread
// ever waits for the other.
#pragma once

#include "platform/sound/voice.h"

class Mixer {
public:
    // For the main thread.
    std::shared_ptr<Voice> Play(std::shared_ptr<const AudioClip> clip);
    void PauseOthers(bool rest) { othersRest_ = rest; }  // than the voices in front
    void CompleteFrame();                                // what was wished in this frame is heard from now on
    bool IsIdle() const { return voices_.empty(); }
    // From now on silence, into which everything slides and out of which it comes again, where it was.
    void Hush(bool hush) { hushes_ = hush; }
    bool IsHushed() const { return isHushed_; }  // the slide is over
    void Clear();                                // while nobody mixes

    // For the mixing thread: the next part, left and right in turn.
    void Mix(std::span<float> samples);

private:
    void TakeNewVoices();
    void MixVoices(std::span<float> samples);
    void Shape(std::span<float> samples);

    std::vector<std::shared_ptr<Voice>> voices_;  // the main thread's: all that have not ended
    bool othersRest_ = false;
    std::atomic<Voice*> newVoices_ = nullptr;  // on their way, linked
    std::atomic<bool> hushes_ = false;
    std::atomic<bool> isHushed_ = false;

    // The mixing thread's.
    Voice* mixed_ = nullptr;  // linked
    float gain_ = 1;          // of all together
};
