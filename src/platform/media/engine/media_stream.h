// Decodes the sound or the pictures of a media file. Use each stream on one thread at a time.
#pragma once

// These types are from the media library.
struct AVCodecContext;
struct AVFormatContext;
struct AVFrame;
struct AVIOContext;
struct AVPacket;

class MediaStream {
public:
    enum class Kind { Sound, Pictures };

    // Opens the sound or the pictures of a media file. Null if it has none that can be decoded.
    static std::unique_ptr<MediaStream> Open(std::shared_ptr<const std::string> data, Kind kind);
    ~MediaStream();

    // Returns the next decoded frame, which is valid until the next call, or null at the end. Skips broken
    // parts.
    AVFrame* Next();
    bool IsDamaged() const { return isDamaged_; }  // whether broken parts were skipped or repaired
    void Rewind();

    float Seconds() const;  // length of the whole file
    double SecondsOf(std::int64_t timestamp) const;
    // The time in seconds from which the sound repeats, if the file has a "LOOPSTART" tag (in samples), as
    // music for games does.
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

    // Callbacks with which the library reads data_.
    static int ReadBytes(void* stream, std::uint8_t* bytes, int size);
    static std::int64_t Seek(void* stream, std::int64_t offset, int from);

    std::shared_ptr<const std::string> data_;
    std::size_t readPosition_ = 0;
    Owned<AVIOContext> io_;
    Owned<AVFormatContext> format_;
    Owned<AVCodecContext> codec_;
    Owned<AVPacket> packet_;
    Owned<AVFrame> frame_;
    int streamIndex_ = 0;
    bool isDamaged_ = false;
};
