#include "platform/sound/mixer.h"

std::shared_ptr<Voice> Mixer::Play(std::shared_ptr<const AudioClip> clip) {
    return voices_.emplace_back(std::make_shared<Voice>(std::move(clip)));
}

void Mixer::CompleteFrame() {
    for (const auto& voice : voices_) {
        if (!voice->Publish(othersRest_)) continue;
        voice->next_ = newVoices_;
        while (!newVoices_.compare_exchange_weak(voice->next_, voice.get())) continue;
    }
    std::erase_if(voices_, [](const auto& voice) { return voice->HasEnded(); });
}

void Mixer::Clear() {
    newVoices_ = nullptr;
    mixed_ = nullptr;
    for (const auto& voice : voices_) voice->ended_ = true;
    voices_.clear();
    othersRest_ = false;
}

void Mixer::Mix(std::span<float> samples) {
    for (Voice* voice = newVoices_.exchange(nullptr); voice;) {
        Voice* next = std::exchange(voice->next_, mixed_);
        mixed_ = std::exchange(voice, next);
    }
    std::ranges::fill(samples, 0.0f);
    for (Voice** place = &mixed_; *place;) {
        Voice& voice = **place;
        if (voice.Mix(samples)) {
            place = &voice.next_;
            continue;
        }
        *place = voice.next_;
        voice.ended_ = true;  // from here on the main thread may free it
    }
    for (float& sample : samples) sample = std::clamp(sample, -1.0f, 1.0f);
}
