#include "platform/sound/voice.h"

#include "platform/sound/audio_clip.h"
#include "platform/sound/audio_decoder.h"

namespace {

// The shortest fade, in sample pairs: one frame of the app. It seems immediate but doesn't click, and a
// volume that is set in every frame changes smoothly.
constexpr int kShortestFade = Sound::kSampleRate / 30;
constexpr int kPairsInMillisecond = Sound::kSampleRate / 1000;
constexpr int kResumeFade = 2000;  // milliseconds to fade in after a pause
constexpr std::size_t kPieceSamples = 1024;
// Share of fadingOffset_ that is left after each sample pair, and the value below which it is inaudible.
constexpr float kEdgeFade = 0.99f, kUnheard = 0.0001f;

}  // namespace

Voice::Voice(std::shared_ptr<const AudioClip> clip) : clip_(std::move(clip)) {}
Voice::~Voice() = default;

double Voice::Position() const { return static_cast<double>(playedPairs_) / Sound::kSampleRate; }

bool Voice::Publish(bool pausesOthers) {
    Settings now = settings;
    now.isPaused = pausesOthers && !now.ignoresPause;
    sharedSettings_ = now;
    if (isDamaged_) clip_->ReportDamage();
    if (hasBegun_ || ended_) return false;
    if (clip_->State() == AudioClip::LoadState::Loading && !settings.stopped) return false;
    if (!settings.stopped) decoder_ = clip_->OpenDecoder();
    hasBegun_ = decoder_ != nullptr;
    ended_ = !hasBegun_;
    return hasBegun_;
}

bool Voice::Mix(std::span<float> samples) {
    const Settings now = sharedSettings_;
    const bool returns = wasPaused_ && !now.isPaused && !now.stopped;
    wasPaused_ = now.isPaused;
    FadeTo(now.stopped || now.isPaused ? 0 : now.volume, returns ? kResumeFade : now.isPaused ? 0 : now.fade);
    while (!samples.empty()) {
        const bool isSilent = gain_ == 0 && fadePairsLeft_ == 0;
        if (isSilent && now.stopped) return false;
        if (isSilent && now.isPaused) return true;
        std::array<float, kPieceSamples> piece;  // NOLINT: filled before it is read
        const std::size_t wanted = std::min(piece.size(), samples.size());
        const std::size_t count = decoder_->Read(std::span(piece).first(wanted), now.loop);
        if (decoder_->IsDamaged()) isDamaged_ = true;
        const bool goesOn = FadeEdges(std::span(piece).first(wanted), count);
        Add(std::span(piece).first(wanted), samples);
        playedPairs_ += static_cast<std::int64_t>(count / 2);
        if (!goesOn) return false;
        samples = samples.subspan(wanted);
    }
    return true;
}

// A clip that was cut from the middle of a sound would click at its start and end. So an offset is added to
// the samples there, which lets the sound begin at 0 and return to 0, and fades out. Returns false once the
// sound and the offset have ended.
bool Voice::FadeEdges(std::span<float> samples, std::size_t count) {
    if (playedPairs_ == 0 && count >= 2) fadingOffset_ = {-samples[0], -samples[1]};
    if (count >= 2) lastSamples_ = {samples[count - 2], samples[count - 1]};
    for (std::size_t i = 0; i < samples.size(); ++i) {
        float& edge = fadingOffset_[i % 2];
        if (i >= count) {
            samples[i] = 0;
            edge += std::exchange(lastSamples_[i % 2], 0.0f);
        }
        samples[i] += edge *= kEdgeFade;
    }
    return count == samples.size() ||
           std::max(std::abs(fadingOffset_[0]), std::abs(fadingOffset_[1])) > kUnheard;
}

void Voice::FadeTo(float volume, int milliseconds) {
    if (targetVolume_ == volume) return;
    const bool isFirst = !targetVolume_;
    if (isFirst && milliseconds <= 0) {
        gain_ = volume;
    } else {
        fadePairsLeft_ = std::max(kShortestFade, milliseconds * kPairsInMillisecond);
        gainStep_ = (volume - gain_) / static_cast<float>(fadePairsLeft_);
    }
    targetVolume_ = volume;
}

void Voice::Add(std::span<const float> from, std::span<float> to) {
    for (std::size_t i = 0; i + 1 < from.size(); i += 2) {
        if (fadePairsLeft_ > 0) gain_ = --fadePairsLeft_ == 0 ? *targetVolume_ : gain_ + gainStep_;
        to[i] += gain_ * from[i];
        to[i + 1] += gain_ * from[i + 1];
    }
}
