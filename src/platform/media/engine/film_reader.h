// Decodes the pictures of films.
#pragma once

#include "platform/media/engine/media_stream.h"
#include "platform/movie/film_decoder.h"

struct SwsContext;  // from the media library: scales pictures

class FilmReader final : public FilmDecoder {
public:
    static std::unique_ptr<FilmReader> Open(std::shared_ptr<const std::string> data, int longestSide);
    ~FilmReader() override;

    float Seconds() const override { return stream_->Seconds(); }
    std::vector<FilmPicture> Read(double from, double until) override;
    bool HasEnded() const override { return ended_; }
    bool IsDamaged() const override { return stream_->IsDamaged(); }

private:
    struct Deleter {  // frees the library's scaler
        void operator()(SwsContext* scaler) const;
    };

    FilmReader(std::unique_ptr<MediaStream> stream, int longestSide)
        : stream_(std::move(stream)), longestSide_(longestSide) {}
    // Converts a decoded frame to an image, and shrinks it if it is too large. Nothing if that fails.
    std::optional<Image> Convert(const AVFrame& frame);
    bool PrepareScaler(const AVFrame& frame, PixelSize size);  // makes scaler_ for frames of this format

    std::unique_ptr<MediaStream> stream_;
    std::unique_ptr<SwsContext, Deleter> scaler_;  // also converts the pixels' format
    int longestSide_;                              // pixels; larger pictures are shrunk
    double lastPictureTime_ = 0;                   // time of the newest picture, in seconds
    bool ended_ = false;                           // no further pictures can be read
};
