// One stream of a sound or film file, decoded: its sound or its pictures. For one thread at a time.
#pragma once

struct AVCodecContext;
struct AVFormatContext;
struct AVFrame;
struct AVIOContext;
struct AVPacket;

class MediaStream {
public:
    enum class Kind { Sound, Pictures };

    // Nothing where the data has no such stream that can be decoded.
    static std::unique_ptr<MediaStream> Open(std::shared_ptr<const std::string> data, Kind kind);
    ~MediaStream();

    // The next part, until the next call; null at the end. What is broken is passed over.
    AVFrame* Next();
    bool IsDamaged() const { return isDamaged_; }  // something was passed over, or mended by guessing
    void Rewind();

    float Seconds() const;  // the length of the whole file
    double SecondsOf(std::int64_t timestamp) const;
    // The seconds before the part that the file itself says is to be repeated, as games' music does: in
    // samples, under "LOOPSTART".
    std::optional<double> LoopStart() const;

private:
    struct Deleter {
        void operator()(AVCodecContext* codec) const;
        void operator()(AVFormatContext* format) const;
        void operator()(AVFrame* frame) const;
        void operator()(AVIOContext* io) const;
        void operator()(AVPacket* packet) const;
    };
    template <class T>
    using Owned = std::unique_ptr<T, Deleter>;

    explicit MediaStream(std::shared_ptr<const std::string> data);
    bool OpenFormat();
    bool OpenCodec(Kind kind);
    void FeedCodec();

    static int ReadBytes(void* stream, std::uint8_t* bytes, int size);
    static std::int64_t Seek(void* stream, std::int64_t offset, int from);

    std::shared_ptr<const std::string> data_;
    std::size_t at_ = 0;
    Owned<AVIOContext> io_;
    Owned<AVFormatContext> format_;
    Owned<AVCodecContext> codec_;
    Owned<AVPacket> packet_;
    Owned<AVFrame> frame_;
    int stream_ = 0;
    bool isDamaged_ = false;
};
