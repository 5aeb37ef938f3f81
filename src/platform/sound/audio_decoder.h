// Turns a compressed sound into samples: pairs of left and right, 48000 a second. For one thread at a time.
#pragma once

struct AVCodecContext;
struct AVFormatContext;
struct AVFrame;
struct AVIOContext;
struct AVPacket;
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

    // Fills `samples` and returns how many it wrote: fewer only at the end, which a loop doesn't have.
    std::size_t Read(std::span<float> samples, bool loop);

private:
    struct Deleter {
        void operator()(AVCodecContext* codec) const;
        void operator()(AVFormatContext* format) const;
        void operator()(AVFrame* frame) const;
        void operator()(AVIOContext* io) const;
        void operator()(AVPacket* packet) const;
        void operator()(SwrContext* converter) const;
    };
    template <class T>
    using Owned = std::unique_ptr<T, Deleter>;

    explicit AudioDecoder(std::shared_ptr<const std::string> data);
    bool OpenFormat();
    bool OpenCodec();
    bool FillReady(bool loop);
    void FeedCodec();
    void Rewind();
    void Convert(AVFrame* frame);
    void DropLeadIn(const AVFrame& frame);
    bool PrepareConverter(AVFrame& frame);

    static int ReadBytes(void* decoder, std::uint8_t* bytes, int size);
    static std::int64_t Seek(void* decoder, std::int64_t offset, int from);

    std::shared_ptr<const std::string> data_;
    std::size_t at_ = 0;
    Owned<AVIOContext> io_;
    Owned<AVFormatContext> format_;
    Owned<AVCodecContext> codec_;
    Owned<SwrContext> converter_;
    Owned<AVPacket> packet_;
    Owned<AVFrame> frame_;
    int stream_ = 0;
    int inputRate_ = 0, inputFormat_ = 0, inputChannels_ = 0;
    std::vector<float> ready_;  // converted, from readyAt_ on not yet read
    std::size_t readyAt_ = 0;
    bool soundedInThisPass_ = false;
    bool ended_ = false;
};
