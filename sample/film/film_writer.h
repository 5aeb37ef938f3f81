// Writes films with sound as MP4 (H.264 and AAC), or music alone as MP3.
#pragma once

#include "platform/draw/image.h"

// Types of FFmpeg.
struct AVCodecContext;
struct AVFormatContext;
struct AVFrame;
struct AVPacket;
struct AVStream;
struct SwsContext;  // FFmpeg's converter for sizes and colour formats

class FilmWriter {
public:
    static constexpr int kSampleRate = 48000;  // pairs of left and right samples per second

    // Creates an MP4 file for pictures with sound. Null if it can't be written, or if an encoder is missing.
    // Width and height must be even.
    static std::unique_ptr<FilmWriter> CreateFilm(const std::filesystem::path& file, PixelSize size,
                                                  int picturesPerSecond);
    static std::unique_ptr<FilmWriter> CreateMusic(const std::filesystem::path& file);  // an MP3 file
    ~FilmWriter();

    // Adds a picture with its sound, in which left and right samples alternate. False if it can't be written.
    bool Add(const Image& picture, std::span<const float> samples);
    bool Add(std::span<const float> samples);  // adds sound to an MP3 file
    bool Finish();                             // completes the file; false if that fails

private:
    struct Deleter {
        void operator()(AVCodecContext* codec) const;
        void operator()(AVFormatContext* format) const;
        void operator()(AVFrame* frame) const;
        void operator()(AVPacket* packet) const;
        void operator()(SwsContext* scaler) const;
    };
    template <class T>
    using Owned = std::unique_ptr<T, Deleter>;
    struct Track {
        Owned<AVCodecContext> codec;
        AVStream* stream = nullptr;
        std::int64_t nextTime = 0;  // time of the next frame, in units of the codec's time_base
    };

    explicit FilmWriter(const char* kind);               // "mp4" or "mp3"
    bool CreateFile(const std::filesystem::path& file);  // call it after adding the tracks
    bool AddPictureTrack(PixelSize size, int picturesPerSecond);
    bool AddSoundTrack(int codecId);
    bool AddTrack(Track& track);
    // Writes the samples in samples_. Those that don't fill a frame stay there.
    bool WriteSound(std::size_t pairsPerFrame);
    // Encodes and writes a frame. Null: writes the frames that the encoder still holds.
    bool Encode(Track& track, AVFrame* frame);

    Owned<AVFormatContext> file_;
    Owned<AVPacket> packet_;
    Owned<SwsContext> scaler_;
    Track pictures_, sound_;
    std::vector<float> samples_;
};
