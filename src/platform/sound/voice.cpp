#include "platform/sound/voice.h"

#include "platform/sound/audio_clip.h"
#include "platform/sound/audio_decoder.h"

namespace {

// A change of volume takes at least one frame of the app: short enough to seem immediate, long enough not to
// click, and volumes that are set frame by frame join to one line.
constexpr int kSlidePairs = Sound::kRate / 30;
constexpr std::size_t kPieceSamples = 1024;

}  // namespace

Voice::Voice(std::shared_ptr<const AudioClip> clip) : clip_(std::move(clip)) {}
Voice::~Voice() = default;

double Voice::Position() const { return static_cast<double>(pairs_) / Sound::kRate; }

bool Voice::Publish(bool othersRest) {
    Wish now = wish;
    now.paused |= othersRest && !now.inFront;
    heard_ = now;
    if (isMixed_ || ended_) return false;
    if (clip_->State() == AudioClip::LoadState::Loading && !wish.stopped) return false;
    if (!wish.stopped) decoder_ = clip_->Open();
    isMixed_ = decoder_ != nullptr;
    ended_ = !isMixed_;
    return isMixed_;
}

bool Voice::Mix(std::span<float> samples) {
    const Wish now = heard_;
    SlideTo(now.stopped || now.paused ? 0 : now.volume, now.paused ? 0 : now.slide);
    while (!samples.empty()) {
        const bool isSilent = gain_ == 0 && slideLeft_ == 0;
        if (isSilent && now.stopped) return false;
        if (isSilent && now.paused) return true;
        std::array<float, kPieceSamples> piece;  // NOLINT: filled by the next statement
        const std::size_t wanted = std::min(piece.size(), samples.size());
        const std::size_t count = decoder_->Read(std::span(piece).first(wanted), now.loop);
        Add(std::span(piece).first(count), samples);
        pairs_ += static_cast<std::int64_t>(count / 2);
        if (count < wanted) return false;
        samples = samples.subspan(count);
    }
    return true;
}

void Voice::SlideTo(float volume, int milliseconds) {
    if (target_ == volume) return;
    if (target_ || milliseconds > 0) {
        slideLeft_ = std::max(kSlidePairs, milliseconds * Sound::kRate / 1000);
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
