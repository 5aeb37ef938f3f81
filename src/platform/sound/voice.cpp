#include "platform/sound/voice.h"

#include "platform/sound/audio_clip.h"
#include "platform/sound/audio_decoder.h"

namespace {

// A change of volume takes at least one frame of the app: short enough to seem immediate, long enough not to
// click, and volumes that are set frame by frame join to one line.
constexpr int kSlidePairs = Sound::kRate / 30;
constexpr int kPairsInMillisecond = Sound::kRate / 1000;
constexpr int kReturn = 2000;  // milliseconds until what rested is as loud as before
constexpr std::size_t kPieceSamples = 1024;
constexpr float kEdgeFade = 0.99f, kUnheard = 0.0001f;  // for each pair

}  // namespace

Voice::Voice(std::shared_ptr<const AudioClip> clip) : clip_(std::move(clip)) {}
Voice::~Voice() = default;

double Voice::Position() const { return static_cast<double>(pairs_) / Sound::kRate; }

bool Voice::Publish(bool othersRest) {
    Wish now = wish;
    now.rests = othersRest && !now.inFront;
    heard_ = now;
    if (isDamaged_) clip_->NoteDamage();
    if (isMixed_ || ended_) return false;
    if (clip_->State() == AudioClip::LoadState::Loading && !wish.stopped) return false;
    if (!wish.stopped) decoder_ = clip_->Open();
    isMixed_ = decoder_ != nullptr;
    ended_ = !isMixed_;
    return isMixed_;
}

bool Voice::Mix(std::span<float> samples) {
    const Wish now = heard_;
    const bool returns = rested_ && !now.rests && !now.stopped;
    rested_ = now.rests;
    SlideTo(now.stopped || now.rests ? 0 : now.volume, returns ? kReturn : now.rests ? 0 : now.slide);
    while (!samples.empty()) {
        const bool isSilent = gain_ == 0 && slideLeft_ == 0;
        if (isSilent && now.stopped) return false;
        if (isSilent && now.rests) return true;
        std::array<float, kPieceSamples> piece;  // NOLINT: filled by the next statement
        const std::size_t wanted = std::min(piece.size(), samples.size());
        const std::size_t count = decoder_->Read(std::span(piece).first(wanted), now.loop);
        if (decoder_->IsDamaged()) isDamaged_ = true;
        const bool goesOn = JoinToSilence(std::span(piece).first(wanted), count);
        Add(std::span(piece).first(wanted), samples);
        pairs_ += static_cast<std::int64_t>(count / 2);
        if (!goesOn) return false;
        samples = samples.subspan(wanted);
    }
    return true;
}

// What was cut out of its midst would begin and end with a tick: the step there fades away beside it. Returns
// whether there is more to hear than these `count` samples.
bool Voice::JoinToSilence(std::span<float> samples, std::size_t count) {
    if (pairs_ == 0 && count >= 2) edge_ = {-samples[0], -samples[1]};
    if (count >= 2) last_ = {samples[count - 2], samples[count - 1]};
    for (std::size_t i = 0; i < samples.size(); ++i) {
        float& edge = edge_[i % 2];
        if (i >= count) {
            samples[i] = 0;
            edge += std::exchange(last_[i % 2], 0.0f);
        }
        samples[i] += edge *= kEdgeFade;
    }
    return count == samples.size() || std::max(std::abs(edge_[0]), std::abs(edge_[1])) > kUnheard;
}

void Voice::SlideTo(float volume, int milliseconds) {
    if (target_ == volume) return;
    if (target_ || milliseconds > 0) {
        slideLeft_ = std::max(kSlidePairs, milliseconds * kPairsInMillisecond);
        gainStep_ = (volume - gain_) / static_cast<float>(slideLeft_);
    } else {
        gain_ = volume;  // it begins as loud as it should
    }
    target_ = volume;
}

void Voice::Add(std::span<const float> from, std::span<float> to) {
    for (std::size_t i = 0; i + 1 < from.size(); i += 2) {
        if (slideLeft_ > 0) gain_ = --slideLeft_ == 0 ? *target_ : gain_ + gainStep_;
        to[i] += gain_ * from[i];
        to[i + 1] += gain_ * from[i + 1];
    }
}
