/*
 * Turns the bytes of a media file in memory into decoded frames. Open works in a fixed order: the
 * constructor sets up the reading callbacks, OpenFormat finds the streams in the file, and
 * OpenCodec picks one and prepares its decoder. After that, Next takes frames out of the codec,
 * and FeedCodec puts packets in whenever it runs dry. ReadBytes and Seek share readPosition_,
 * which never exceeds the size of the data. Damage met while decoding is collected in isDamaged_,
 * which isn't reset, not even by Rewind.
 */
#include "platform/media/engine/media_stream.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

#include "platform/parse_number.h"

namespace {

constexpr int kReadSize = 16 * 1024;
constexpr std::int64_t kMostPixels = 4096 * 2304;  // pixels of the largest picture that is decoded
// Several threads decode only large films, because older libraries overlook damage if they use threads.
constexpr int kThreads = 4;
constexpr std::int64_t kLarge = 1280 * 720;  // pixels: a film with larger pictures is large
// The allowed file formats. Files come from outside, and some other formats can make the library open further
// files and addresses.
constexpr const char* kFormats = "mp3,ogg,wav,mov,aac";

}  // namespace

void MediaStream::Deleter::operator()(AVCodecContext* codec) const { avcodec_free_context(&codec); }
void MediaStream::Deleter::operator()(AVFormatContext* format) const { avformat_close_input(&format); }
void MediaStream::Deleter::operator()(AVFrame* frame) const { av_frame_free(&frame); }
void MediaStream::Deleter::operator()(AVIOContext* io) const {
    // The library may have replaced the buffer from the constructor, so the current one is freed.
    // avio_context_free doesn't free it.
    av_freep(&io->buffer);
    avio_context_free(&io);
}
void MediaStream::Deleter::operator()(AVPacket* packet) const { av_packet_free(&packet); }

std::unique_ptr<MediaStream> MediaStream::Open(std::shared_ptr<const std::string> data, Kind kind) {
    std::unique_ptr<MediaStream> stream(new MediaStream(std::move(data)));
    return stream->OpenFormat() && stream->OpenCodec(kind) ? std::move(stream) : nullptr;
}

MediaStream::MediaStream(std::shared_ptr<const std::string> data)
    : data_(std::move(data)), packet_(av_packet_alloc()), frame_(av_frame_alloc()) {
    av_log_set_level(AV_LOG_FATAL);
    auto* buffer = static_cast<std::uint8_t*>(av_malloc(kReadSize));
    // The library keeps `this` for the callbacks, so the object must stay at its address.
    io_.reset(avio_alloc_context(buffer, kReadSize, 0, this, ReadBytes, nullptr, Seek));
}

MediaStream::~MediaStream() = default;

bool MediaStream::OpenFormat() {
    AVFormatContext* format = avformat_alloc_context();
    // A context that was set by the caller isn't closed with the format. io_ is declared before
    // format_, so it is destroyed after it and outlives its last use.
    format->pb = io_.get();
    AVDictionary* options = nullptr;
    av_dict_set(&options, "format_whitelist", kFormats, 0);
    const int opened = avformat_open_input(&format, nullptr, nullptr, &options);  // frees `format` on failure
    av_dict_free(&options);
    if (opened < 0) return false;
    format_.reset(format);
    return avformat_find_stream_info(format, nullptr) >= 0;
}

bool MediaStream::OpenCodec(Kind kind) {
    const AVMediaType type = kind == Kind::Sound ? AVMEDIA_TYPE_AUDIO : AVMEDIA_TYPE_VIDEO;
    const AVCodec* codec = nullptr;
    streamIndex_ = av_find_best_stream(format_.get(), type, -1, -1, &codec, 0);
    if (streamIndex_ < 0) return false;
    for (unsigned i = 0; i < format_->nb_streams; ++i) {
        if (static_cast<int>(i) != streamIndex_) format_->streams[i]->discard = AVDISCARD_ALL;
    }
    codec_.reset(avcodec_alloc_context3(codec));
    const AVStream& stream = *format_->streams[streamIndex_];
    codec_->pkt_timebase = stream.time_base;
    codec_->max_pixels = kMostPixels;
    // The product is computed in 64 bits, so large sizes in a file can't overflow an int. A film
    // of exactly 1280 x 720 doesn't count as large.
    if (stream.codecpar->width * std::int64_t{stream.codecpar->height} > kLarge)
        codec_->thread_count = kThreads;
    return avcodec_parameters_to_context(codec_.get(), stream.codecpar) >= 0 &&
           avcodec_open2(codec_.get(), codec, nullptr) >= 0;
}

AVFrame* MediaStream::Next() {
    while (true) {
        const int received = avcodec_receive_frame(codec_.get(), frame_.get());
        if (received >= 0) {
            isDamaged_ |= frame_->decode_error_flags != 0 || (frame_->flags & AV_FRAME_FLAG_CORRUPT) != 0;
            return frame_.get();
        }
        if (received == AVERROR_EOF) return nullptr;
        // EAGAIN only asks for more data. After other errors the loop goes on with the next
        // packet.
        isDamaged_ |= received != AVERROR(EAGAIN);
        FeedCodec();  // the codec needs more data, or has skipped a broken part
    }
}

void MediaStream::FeedCodec() {
    const int read = av_read_frame(format_.get(), packet_.get());
    if (read < 0) {
        // A read error ends the stream like a real end, but counts as damage.
        isDamaged_ |= read != AVERROR_EOF;
        avcodec_send_packet(codec_.get(), nullptr);  // at the end: makes the codec return its last frames
        return;
    }
    if (packet_->stream_index == streamIndex_) {
        const bool isWhole = (packet_->flags & AV_PKT_FLAG_CORRUPT) == 0;
        isDamaged_ |= avcodec_send_packet(codec_.get(), packet_.get()) < 0 || !isWhole;
    }
    av_packet_unref(packet_.get());
}

void MediaStream::Rewind() {
    // After its end the codec accepts packets again only once it is flushed.
    avcodec_flush_buffers(codec_.get());
    // The target lies far below zero because the first samples can have negative timestamps, which
    // a seek to 0 could skip.
    avformat_seek_file(format_.get(), streamIndex_, INT64_MIN, -INT32_MAX, 0, 0);
}

float MediaStream::Seconds() const {
    // The duration is in microseconds: 2,500,000 gives 2.5. An unknown duration is negative and
    // gives 0.
    return format_->duration > 0 ? static_cast<float>(format_->duration) / AV_TIME_BASE : 0;
}

double MediaStream::SecondsOf(std::int64_t timestamp) const {
    return static_cast<double>(timestamp) * av_q2d(format_->streams[streamIndex_]->time_base);
}

std::optional<double> MediaStream::LoopStart() const {
    const AVDictionaryEntry* tag =
        av_dict_get(format_->streams[streamIndex_]->metadata, "LOOPSTART", nullptr, 0);
    const auto samples = tag ? ParseNumber<std::uint32_t>(tag->value) : std::nullopt;
    if (!samples || codec_->sample_rate <= 0) return std::nullopt;
    // For example, a tag of 88200 at 44,100 samples a second gives 2 seconds.
    return static_cast<double>(*samples) / codec_->sample_rate;
}

int MediaStream::ReadBytes(void* stream, std::uint8_t* bytes, int size) {
    auto& self = *static_cast<MediaStream*>(stream);
    const std::size_t count =
        std::min(static_cast<std::size_t>(size), self.data_->size() - self.readPosition_);
    // The library expects this code at the end, not a count of 0.
    if (count == 0) return AVERROR_EOF;
    std::memcpy(bytes, self.data_->data() + self.readPosition_, count);
    self.readPosition_ += count;
    return static_cast<int>(count);
}

std::int64_t MediaStream::Seek(void* stream, std::int64_t offset, int from) {
    auto& self = *static_cast<MediaStream*>(stream);
    const auto size = static_cast<std::int64_t>(self.data_->size());
    if (from & AVSEEK_SIZE) return size;
    const std::int64_t base = from == SEEK_SET   ? 0
                              : from == SEEK_CUR ? static_cast<std::int64_t>(self.readPosition_)
                                                 : size;
    const std::int64_t to = base + offset;
    // A position right at the end is allowed; the next read then reports the end. With 1000 bytes,
    // an offset of -128 from the end leads to 872.
    if (to < 0 || to > size) return AVERROR(EINVAL);
    self.readPosition_ = static_cast<std::size_t>(to);
    return to;
}
