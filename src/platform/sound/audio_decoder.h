// Turns a compressed sound into samples: pairs of left and right, 48000 a second. For one thread at a time.
#pragma once

#include "platform/sound/media_stream.h"

struct SwrContext;

namespace Sound {
inline constexpr int kRate = 48000;  // pairs a second
}

class AudioDecoder {
public:
    // Nothing where the data isn't a sound that can be played.
    static std::unique_ptr<AudioDecoder> Open(std::shared_ptr<const std::string> data);
    ~AudioDecoder();

    float Seconds() const;  // the length of the whole

    // Fills `samples` and returns how many it wrote: fewer only at the end. A loop has none, nor has a file
    // that repeats by itself, as rain does.
    std::size_t Read(std::span<float> samples, bool loop);

private:
    struct Deleter {
        void operator()(SwrContext* converter) const;
    };

    explicit AudioDecoder(std::unique_ptr<MediaStream> stream)
        : stream_(std::move(stream)), loopStart_(stream_->LoopStart()) {}
    bool FillReady(bool loop);
    void GoBack();
    void Convert(AVFrame* frame);
    int DropLeadIn(const AVFrame& frame);
    void JoinPasses(AVFrame& frame, int leadIn);
    bool PrepareConverter(AVFrame& frame);

    std::unique_ptr<MediaStream> stream_;
    std::optional<double> loopStart_;  // seconds
    std::unique_ptr<SwrContext, Deleter> converter_;
    int inputRate_ = 0, inputFormat_ = 0, inputChannels_ = 0;
    std::vector<float> ready_;  // converted, from readyAt_ on not yet read
    std::size_t readyAt_ = 0;
    bool soundedInThisPass_ = false;

    struct Channel {
        float last = 0, rise = 0;  // of the last sample
        float step = 0;            // to the next pass, as far as it hasn't faded yet
    };
    std::vector<Channel> channels_;
    bool isAtSeam_ = false;
    bool ended_ = false;
};
