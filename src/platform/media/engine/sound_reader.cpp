/*
 * Delivers a sound as interleaved stereo floats at the mixer's rate. Read copies from
 * convertedSamples_ and calls DecodeMore when that is used up; DecodeMore takes frames from the
 * stream and passes them through Convert until there is output. At the end of the file it either
 * starts another pass with GoToLoopStart or empties the converter and sets ended_. The converter
 * lives on across passes, so samples still inside it run on into the next one.
 */
#include "platform/media/engine/sound_reader.h"

extern "C" {
#include <libavutil/frame.h>
#include <libswresample/swresample.h>
}

namespace {

constexpr int kLowestRate = 4000, kHighestRate = 384'000;  // samples a second; others are errors
// After 100 samples about 37% of the offset is left, after 1000 almost nothing.
constexpr float kSeamFade = 0.99f;  // share of LastSamples::step that is left after each sample

}  // namespace

void SoundReader::Deleter::operator()(SwrContext* converter) const { swr_free(&converter); }

std::unique_ptr<SoundReader> SoundReader::Open(std::shared_ptr<const std::string> data) {
    auto stream = MediaStream::Open(std::move(data), MediaStream::Kind::Sound);
    if (!stream) return nullptr;
    std::unique_ptr<SoundReader> decoder(new SoundReader(std::move(stream)));
    // A file without a first sample isn't a playable sound.
    return decoder->DecodeMore(false) ? std::move(decoder) : nullptr;
}

SoundReader::~SoundReader() = default;

std::size_t SoundReader::Read(std::span<float> samples, bool loop) {
    std::size_t written = 0;
    while (written < samples.size()) {
        // DecodeMore clears the buffer, so it may run only when every sample was copied. What
        // doesn't fit into `samples` waits for the next call.
        if (nextSample_ == convertedSamples_.size() && !DecodeMore(loop)) break;
        const std::size_t count = std::min(samples.size() - written, convertedSamples_.size() - nextSample_);
        std::copy_n(convertedSamples_.begin() + static_cast<std::ptrdiff_t>(nextSample_), count,
                    samples.begin() + static_cast<std::ptrdiff_t>(written));
        nextSample_ += count;
        written += count;
    }
    return written;
}

bool SoundReader::DecodeMore(bool loop) {
    convertedSamples_.clear();
    nextSample_ = 0;
    // One frame may give no output, for instance while samples are dropped, so this goes on until
    // there is some. A pass without output isn't repeated; otherwise a LOOPSTART beyond the end of
    // the sound would loop here forever.
    while (convertedSamples_.empty() && !ended_) {
        if (AVFrame* frame = stream_->Next()) {
            Convert(frame);
        } else if ((loop || loopStart_) && hasOutputInThisPass_) {
            GoToLoopStart();
        } else {
            Convert(nullptr);
            ended_ = true;
        }
    }
    return !convertedSamples_.empty();
}

void SoundReader::GoToLoopStart() {
    stream_->Rewind();
    hasOutputInThisPass_ = false;
    isRestarting_ = !loopStart_;
    // Each later pass is decoded from the beginning, and the converter drops its output up to the
    // loop's start. Only loops over the whole file get their seam smoothed.
    if (loopStart_)
        swr_drop_output(converter_.get(), static_cast<int>(std::lround(*loopStart_ * Sound::kSampleRate)));
}

void SoundReader::Convert(AVFrame* frame) {
    if (frame && !PrepareConverter(*frame)) return;
    if (!converter_) return;
    if (frame) JoinPasses(*frame, DropLeadIn(*frame));
    const int count = frame ? frame->nb_samples : 0;
    const int room = swr_get_out_samples(converter_.get(), count);
    // The library counts samples per channel, hence the factor 2 for stereo. The buffer first gets
    // the largest possible size and is then cut to what was written; errors count as 0.
    convertedSamples_.resize(2 * static_cast<std::size_t>(std::max(room, 0)));
    auto* out = reinterpret_cast<std::uint8_t*>(convertedSamples_.data());
    const auto** in = frame ? const_cast<const std::uint8_t**>(frame->extended_data) : nullptr;
    const int written = swr_convert(converter_.get(), &out, room, in, count);
    convertedSamples_.resize(2 * static_cast<std::size_t>(std::max(written, 0)));
    if (written > 0) hasOutputInThisPass_ = true;
}

// Skips the samples with which some codecs warm up. The library skips them only in the first pass of a loop.
int SoundReader::DropLeadIn(const AVFrame& frame) {
    if (frame.pts == AV_NOPTS_VALUE || frame.pts >= 0) return 0;
    const double seconds = std::min(stream_->SecondsOf(-frame.pts), 1.0);
    swr_drop_output(converter_.get(), static_cast<int>(std::lround(seconds * Sound::kSampleRate)));
    // The converter drops samples at the output rate, but JoinPasses needs the count at the rate
    // of the frame. At 48,000 samples a second, a start at -0.02 seconds gives 960.
    return static_cast<int>(std::lround(seconds * frame.sample_rate));
}

// The end of compressed music doesn't quite fit its beginning. In a loop, this difference would click. So it
// is added to the samples of the new pass, and fades out.
void SoundReader::JoinPasses(AVFrame& frame, int leadIn) {
    if (frame.format != AV_SAMPLE_FMT_FLTP || frame.nb_samples < 2) return;
    // If the whole frame is lead-in, isRestarting_ stays set and the next frame makes the join.
    // The codec may still refer to the frame's buffer, so it must be made writable before it is
    // changed.
    if (leadIn >= frame.nb_samples || av_frame_make_writable(&frame) < 0) return;
    lastSamples_.resize(static_cast<std::size_t>(frame.ch_layout.nb_channels));
    for (std::size_t i = 0; i < lastSamples_.size(); ++i) {
        LastSamples& channel = lastSamples_[i];
        const std::span samples(reinterpret_cast<float*>(frame.extended_data[i]),
                                static_cast<std::size_t>(frame.nb_samples));
        // With a last sample of 0.5, a slope of 0.1 and a new first sample of 0.2, the step is
        // 0.4. The pass then starts at 0.6, where the old one was heading.
        if (isRestarting_)
            channel.step = channel.last + channel.slope - samples[static_cast<std::size_t>(leadIn)];
        for (float& sample : samples.subspan(static_cast<std::size_t>(leadIn)))
            sample += std::exchange(channel.step, channel.step * kSeamFade);
        channel.last = samples.back();
        channel.slope = samples.back() - samples[samples.size() - 2];
    }
    isRestarting_ = false;
}

bool SoundReader::PrepareConverter(AVFrame& frame) {
    const int channels = frame.ch_layout.nb_channels;
    // A new converter loses the samples buffered in the old one, so it is replaced only when the
    // input changes. After a failure converter_ is null, and the next frame tries again.
    if (converter_ && inputRate_ == frame.sample_rate && inputFormat_ == frame.format &&
        inputChannels_ == channels)
        return true;
    if (frame.sample_rate < kLowestRate || frame.sample_rate > kHighestRate) return false;
    inputRate_ = frame.sample_rate;
    inputFormat_ = frame.format;
    inputChannels_ = channels;
    AVChannelLayout stereo = AV_CHANNEL_LAYOUT_STEREO;
    SwrContext* converter = nullptr;
    swr_alloc_set_opts2(&converter, &stereo, AV_SAMPLE_FMT_FLT, Sound::kSampleRate, &frame.ch_layout,
                        static_cast<AVSampleFormat>(frame.format), frame.sample_rate, 0, nullptr);
    converter_.reset(converter);
    constexpr std::array<double, 2> kBothSides{1, 1};  // without this, the library makes mono sounds quieter
    // The matrix must be set before swr_init.
    if (converter && channels == 1) swr_set_matrix(converter, kBothSides.data(), 1);
    if (converter && swr_init(converter) >= 0) return true;
    converter_.reset();
    return false;
}
