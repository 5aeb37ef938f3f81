// Decodes the sound or the pictures of a media file. Use each stream on one thread at a time.
#pragma once

// These types are from the media library.
struct AVCodecContext;   // a decoder
struct AVFormatContext;  // an open media file
struct AVFrame;          // decoded samples, or a decoded picture
struct AVIOContext;      // reads the file's bytes
struct AVPacket;         // a compressed part of the file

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

    float Seconds() const;                           // length of the whole file
    double SecondsOf(std::int64_t timestamp) const;  // converts the timestamp of a frame
    // The time in seconds from which the sound repeats, if the file has a "LOOPSTART" tag (in samples), as
    // music for games does.
    std::optional<double> LoopStart() const;

private:
    struct Deleter {  // frees the library's objects
        void operator()(AVCodecContext* codec) const;
        void operator()(AVFormatContext* format) const;
        void operator()(AVFrame* frame) const;
        void operator()(AVIOContext* io) const;
        void operator()(AVPacket* packet) const;
    };
    template <class T>
    using Owned = std::unique_ptr<T, Deleter>;

    explicit MediaStream(std::shared_ptr<const std::string> data);
    bool OpenFormat();          // reads which streams the file has
    bool OpenCodec(Kind kind);  // finds the stream and opens its decoder
    void FeedCodec();           // passes the next packet of the file to the codec

    // Callbacks with which the library reads data_.
    static int ReadBytes(void* stream, std::uint8_t* bytes, int size);
    static std::int64_t Seek(void* stream, std::int64_t offset, int from);

    std::shared_ptr<const std::string> data_;  // the whole file, still compressed
    std::size_t readPosition_ = 0;             // index of the next byte to read
    Owned<AVIOContext> io_;                    // reads data_ for the library
    Owned<AVFormatContext> format_;
    Owned<AVCodecContext> codec_;
    Owned<AVPacket> packet_;  // the compressed part that is being decoded
    Owned<AVFrame> frame_;    // the last decoded frame
    int streamIndex_ = 0;     // index of the decoded stream in the file
    bool isDamaged_ = false;
};
