// Decodes sounds and converts them to the mixer's sample format.
#pragma once

#include "platform/media/engine/media_stream.h"
#include "platform/sound/audio_decoder.h"

struct SwrContext;  // from the media library: converts samples

class SoundReader final : public AudioDecoder {
public:
    static std::unique_ptr<SoundReader> Open(std::shared_ptr<const std::string> data);
    ~SoundReader() override;

    float Seconds() const override { return stream_->Seconds(); }
    std::size_t Read(std::span<float> samples, bool loop) override;
    bool IsDamaged() const override { return stream_->IsDamaged(); }

private:
    struct Deleter {  // frees the library's converter
        void operator()(SwrContext* converter) const;
    };

    explicit SoundReader(std::unique_ptr<MediaStream> stream)
        : stream_(std::move(stream)), loopStart_(stream_->LoopStart()) {}
    bool DecodeMore(bool loop);  // refills ready_; false at the end of the sound
    void GoToLoopStart();        // continues at loopStart_ or, if there is none, at the beginning
    // Converts a frame's samples into ready_. Null: converts the samples that are left in the converter.
    void Convert(AVFrame* frame);
    // Skips samples with a time below 0, which the encoder has added. Returns how many there are.
    int DropLeadIn(const AVFrame& frame);
    void JoinPasses(AVFrame& frame, int leadIn);  // removes the click where a loop starts again
    bool PrepareConverter(AVFrame& frame);        // makes converter_ for frames of this format

    std::unique_ptr<MediaStream> stream_;
    std::optional<double> loopStart_;  // seconds: from here, the sound repeats
    std::unique_ptr<SwrContext, Deleter> converter_;
    int inputRate_ = 0, inputFormat_ = 0, inputChannels_ = 0;  // converter_ was made for this
    std::vector<float> ready_;                                 // converted samples
    std::size_t readyAt_ = 0;                                  // index in ready_ of the next sample to read
    bool hasOutputInThisPass_ = false;  // the current pass of a loop has produced samples

    // The last samples of one channel, from which the next pass of a loop continues without a click.
    struct LastSamples {
        float last = 0, slope = 0;  // `slope`: difference between the last two samples
        float step = 0;             // offset that avoids a click in the next pass; it fades out
    };
    std::vector<LastSamples> lastSamples_;  // one for each channel of the sound
    bool isRestarting_ = false;             // the next samples repeat the sound from its beginning
    bool ended_ = false;                    // the whole sound has been decoded
};
