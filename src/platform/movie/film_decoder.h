// Turns the pictures of a film into pixels. For one thread at a time.
#pragma once

#include "platform/draw/image.h"
#include "platform/sound/media_stream.h"

struct SwsContext;

struct FilmPicture {
    double seconds = 0;  // when it is to be seen, from the film's beginning
    Image image;
};

class FilmDecoder {
public:
    // Larger pictures are made to fit into a square with this side. Nothing where the data isn't a film.
    static std::unique_ptr<FilmDecoder> Open(std::shared_ptr<const std::string> data, int longestSide);
    ~FilmDecoder();

    float Seconds() const { return stream_->Seconds(); }
    // The next pictures, up to that time. Those that were over at `from` are left out. Where there are
    // more than anybody could see, the film is damaged, and ends.
    std::vector<FilmPicture> Read(double from, double until);
    bool HasEnded() const { return ended_; }

private:
    struct Deleter {
        void operator()(SwsContext* scaler) const;
    };

    FilmDecoder(std::unique_ptr<MediaStream> stream, int longestSide)
        : stream_(std::move(stream)), longestSide_(longestSide) {}
    std::optional<Image> Convert(const AVFrame& frame);
    bool PrepareScaler(const AVFrame& frame, PixelSize size);

    std::unique_ptr<MediaStream> stream_;
    std::unique_ptr<SwsContext, Deleter> scaler_;
    int longestSide_;
    double last_ = 0;  // the time of the newest picture
    bool ended_ = false;
};
