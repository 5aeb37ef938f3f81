/*
 * Decodes a film's pictures in order and turns them into BGRA images of limited size. Read pulls
 * frames from the MediaStream, dates them and drops those that end before the range; Convert
 * scales the rest with a scaler that is kept between frames. lastPictureTime_ and ended_ carry the
 * position from one Read to the next, so ranges have to be asked for in rising order.
 */
#include "platform/media/engine/film_reader.h"

extern "C" {
#include <libavutil/frame.h>
#include <libswscale/swscale.h>
}

namespace {

constexpr double kMostPictures = 120;  // pictures per second; films with more are refused
constexpr double kMostAtOnce = 10;     // pictures allowed in addition, because some may have the same time

using OwnFrame = std::unique_ptr<AVFrame, decltype([](AVFrame* frame) { av_frame_free(&frame); })>;

// The picture's size in square pixels. The film's own pixels needn't be square.
PixelSize SizeOf(const AVFrame& frame, int longestSide) {
    const AVRational& pixel = frame.sample_aspect_ratio;
    const double stretch = pixel.num > 0 && pixel.den > 0 ? av_q2d(pixel) : 1;
    const double width = frame.width * stretch, height = frame.height;
    // Never enlarges. A frame of 720 x 576 with pixels of 16:15 is 768 x 576; with longestSide
    // 384, the scale is 0.5 and the result 384 x 288.
    const double scale = std::min(1.0, longestSide / std::max(width, height));
    return {std::max(1, static_cast<int>(std::lround(width * scale))),
            std::max(1, static_cast<int>(std::lround(height * scale)))};
}

std::int64_t DurationOf(const AVFrame& frame) {
#if LIBAVUTIL_VERSION_MAJOR < 58
    return frame.pkt_duration;
#else
    return frame.duration;
#endif
}

}  // namespace

void FilmReader::Deleter::operator()(SwsContext* scaler) const { sws_freeContext(scaler); }

std::unique_ptr<FilmReader> FilmReader::Open(std::shared_ptr<const std::string> data, int longestSide) {
    auto stream = MediaStream::Open(std::move(data), MediaStream::Kind::Pictures);
    if (!stream) return nullptr;
    return std::unique_ptr<FilmReader>(new FilmReader(std::move(stream), longestSide));
}

FilmReader::~FilmReader() = default;

std::vector<FilmPicture> FilmReader::Read(double from, double until) {
    std::vector<FilmPicture> pictures;
    // For half a second: 0.5 * 120 + 10 = 70 pictures.
    const double most = (until - from) * kMostPictures + kMostAtOnce;
    // Stops after the first picture at or after the end of the range, which is returned too. At 25
    // pictures per second, Read(0, 0.1) ends with the one at 0.12, and the next call goes on at
    // 0.16.
    while (!ended_ && lastPictureTime_ < until) {
        const AVFrame* frame = stream_->Next();
        if (!frame) {
            ended_ = true;
            break;
        }
        // Without a timestamp, the picture gets the time of the one before.
        if (frame->best_effort_timestamp != AV_NOPTS_VALUE) {
            lastPictureTime_ = stream_->SecondsOf(frame->best_effort_timestamp);
        }
        // A picture that starts before the range but is still showing when it begins is kept.
        if (lastPictureTime_ + stream_->SecondsOf(DurationOf(*frame)) < from) continue;
        if (static_cast<double>(pictures.size()) >= most) {
            // Gives up the film for good: later calls return nothing either.
            ended_ = true;
            return {};
        }
        if (std::optional<Image> image = Convert(*frame))
            pictures.push_back({lastPictureTime_, std::move(*image)});
    }
    return pictures;
}

std::optional<Image> FilmReader::Convert(const AVFrame& frame) {
    const PixelSize size = SizeOf(frame, longestSide_);
    // A width of 101 becomes 102; the copy below leaves out the extra column.
    const int even = size.width + size.width % 2;  // scaling to an even width takes half the time
    if (!PrepareScaler(frame, {even, size.height})) return std::nullopt;
    // The library writes beyond the end of each row, so it needs a larger buffer than the image.
    const OwnFrame scaled(av_frame_alloc());
    scaled->format = AV_PIX_FMT_BGRA;
    scaled->width = even;
    scaled->height = size.height;
    if (av_frame_get_buffer(scaled.get(), 0) < 0) return std::nullopt;
    sws_scale(scaler_.get(), frame.data, frame.linesize, 0, frame.height, scaled->data, scaled->linesize);
    Image image(size.width, size.height);
    for (int y = 0; y < size.height; ++y) {
        std::memcpy(image.Row(y), scaled->data[0] + static_cast<std::ptrdiff_t>(y) * scaled->linesize[0],
                    size.width * sizeof(Image::Pixel));
    }
    return image;
}

bool FilmReader::PrepareScaler(const AVFrame& frame, PixelSize size) {
    const auto format = static_cast<AVPixelFormat>(frame.format);
    // sws_getCachedContext returns the old scaler if it still fits, or else frees it and makes a
    // new one, so scaler_ must give up ownership first.
    scaler_.reset(sws_getCachedContext(scaler_.release(), frame.width, frame.height, format, size.width,
                                       size.height, AV_PIX_FMT_BGRA, SWS_BILINEAR, nullptr, nullptr,
                                       nullptr));
    if (!scaler_) return false;
    const int* colors = sws_getCoefficients(frame.colorspace);
    const bool isFullRange = frame.color_range == AVCOL_RANGE_JPEG;
    // Set for each frame, since the cached scaler is matched by sizes and formats, not by the
    // frame's color space.
    sws_setColorspaceDetails(scaler_.get(), colors, isFullRange, colors, true, 0, 1 << 16, 1 << 16);
    return true;
}
