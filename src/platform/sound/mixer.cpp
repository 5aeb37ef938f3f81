/*
 * Hands voices from the main thread to the mixing thread and takes them back when they end. Play
 * only stores a voice; CompleteFrame publishes its settings and, once it can begin, pushes it onto
 * newVoices_, from which Mix moves it to mixedVoices_. Both lists hold plain pointers and voices_
 * owns the voices, so a voice may leave voices_ only once ended_ is set.
 */
#include "platform/sound/mixer.h"

#include "platform/sound/audio_decoder.h"

namespace {
constexpr float kFadeStep = 100.0f / Sound::kSampleRate;  // per sample pair, so a fade takes 10 ms
}

std::shared_ptr<Voice> Mixer::Play(std::shared_ptr<const AudioClip> clip) {
    return voices_.emplace_back(std::make_shared<Voice>(std::move(clip)));
}

void Mixer::CompleteFrame() {
    for (const auto& voice : voices_) {
        if (!voice->Publish(pausesOthers_)) continue;
        // If the mixing thread takes the list in between, the failed exchange stores the new head
        // in next_, and the retry links to that.
        voice->next_ = newVoices_;
        while (!newVoices_.compare_exchange_weak(voice->next_, voice.get())) continue;
    }
    std::erase_if(voices_, [](const auto& voice) { return voice->HasEnded(); });
}

void Mixer::Clear() {
    newVoices_ = nullptr;
    mixedVoices_ = nullptr;
    for (const auto& voice : voices_) voice->ended_ = true;
    voices_.clear();
    pausesOthers_ = false;
    isPaused_ = isSilent_ = false;
    gain_ = 1;
}

void Mixer::Mix(std::span<float> samples) {
    std::ranges::fill(samples, 0.0f);
    const auto isSilent = [this] { return isPaused_ && gain_ == 0; };
    // During silence no voice is read, so all keep their positions until the sound resumes.
    if (!isSilent()) {
        MixVoices(samples);
        ApplyVolume(samples);
    }
    isSilent_ = isSilent();
}

void Mixer::TakeNewVoices() {
    Voice* voice = newVoices_.exchange(nullptr);
    while (voice) {
        Voice* next = voice->next_;
        voice->next_ = mixedVoices_;
        mixedVoices_ = voice;
        voice = next;
    }
}

void Mixer::MixVoices(std::span<float> samples) {
    TakeNewVoices();
    Voice** link = &mixedVoices_;  // the pointer to the current voice in the linked list
    while (Voice* voice = *link) {
        if (voice->Mix(samples)) {
            link = &voice->next_;
        } else {
            *link = voice->next_;
            voice->ended_ = true;  // now the main thread may free it
        }
    }
}

void Mixer::ApplyVolume(std::span<float> samples) {
    const float target = isPaused_ ? 0 : 1;
    for (std::size_t i = 0; i + 1 < samples.size(); i += 2) {
        // Moves by one step at most and stops exactly at the target, so isSilent can compare the
        // gain with 0.
        gain_ = std::clamp(target, gain_ - kFadeStep, gain_ + kFadeStep);
        samples[i] = gain_ * std::clamp(samples[i], -1.0f, 1.0f);
        samples[i + 1] = gain_ * std::clamp(samples[i + 1], -1.0f, 1.0f);
    }
}
