// Decodes the pictures of films.
#pragma once

#include "platform/media/engine/media_stream.h"
#include "platform/movie/film_decoder.h"

// Presents a MediaStream as a FilmDecoder. Length and damage come straight from the stream, while
// the scaler, the time of the last picture and the end flag are kept in the reader between calls.
struct SwsContext;

class FilmReader final : public FilmDecoder {
public:
    static std::unique_ptr<FilmReader> Open(std::shared_ptr<const std::string> data, int longestSide);
    ~FilmReader() override;

    float Seconds() const override { return stream_->Seconds(); }
    std::vector<FilmPicture> Read(double from, double until) override;
    bool HasEnded() const override { return ended_; }
    bool IsDamaged() const override { return stream_->IsDamaged(); }

private:
    struct Deleter {
        void operator()(SwsContext* scaler) const;
    };

    // `stream` must not be null, because Seconds and IsDamaged use it without a check.
    FilmReader(std::unique_ptr<MediaStream> stream, int longestSide)
        : stream_(std::move(stream)), longestSide_(longestSide) {}
    std::optional<Image> Convert(const AVFrame& frame);
    bool PrepareScaler(const AVFrame& frame, PixelSize size);

    std::unique_ptr<MediaStream> stream_;
    std::unique_ptr<SwsContext, Deleter> scaler_;
    int longestSide_;
    double lastPictureTime_ = 0;
    bool ended_ = false;
};
