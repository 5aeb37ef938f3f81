// Decodes sounds and converts them to the mixer's sample format.
#pragma once

#include "platform/media/engine/media_stream.h"
#include "platform/sound/audio_decoder.h"

struct SwrContext;

class SoundReader final : public AudioDecoder {
public:
    static std::unique_ptr<SoundReader> Open(std::shared_ptr<const std::string> data);
    ~SoundReader() override;

    float Seconds() const override { return stream_->Seconds(); }
    std::size_t Read(std::span<float> samples, bool loop) override;
    bool IsDamaged() const override { return stream_->IsDamaged(); }

private:
    struct Deleter {
        void operator()(SwrContext* converter) const;
    };

    explicit SoundReader(std::unique_ptr<MediaStream> stream)
        : stream_(std::move(stream)), loopStart_(stream_->LoopStart()) {}
    bool DecodeMore(bool loop);
    void GoToLoopStart();
    // With null, converts the samples that are left in the converter.
    void Convert(AVFrame* frame);
    int DropLeadIn(const AVFrame& frame);
    void JoinPasses(AVFrame& frame, int leadIn);
    bool PrepareConverter(AVFrame& frame);

    std::unique_ptr<MediaStream> stream_;
    std::optional<double> loopStart_;
    std::unique_ptr<SwrContext, Deleter> converter_;
    int inputRate_ = 0, inputFormat_ = 0, inputChannels_ = 0;
    std::vector<float> convertedSamples_;
    std::size_t nextSample_ = 0;
    bool hasOutputInThisPass_ = false;

    // The last samples of one channel, from which the next pass of a loop continues without a click.
    struct LastSamples {
        float last = 0, slope = 0;  // `slope`: difference between the last two samples
        float step = 0;             // offset that avoids a click in the next pass; it fades out
    };
    std::vector<LastSamples> lastSamples_;
    bool isRestarting_ = false;
    bool ended_ = false;
};
