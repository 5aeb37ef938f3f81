/*
 * Decodes a sound held in memory to interleaved stereo floats with FFmpeg. Open sets up the
 * container, then the codec, and decodes the first samples as a test. The library fetches its
 * input through ReadBytes and Seek, which move `at_` within `data_`. Read copies out of `ready_`;
 * when that is used up, FillReady takes frames from the codec, has FeedCodec supply packets and
 * has Convert resample the frames into `ready_`. At the end of the data it either rewinds or
 * empties the converter and stops for good.
 */
#include "platform/sound/audio_decoder.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/opt.h>
#include <libswresample/swresample.h>
}

namespace {

constexpr int kReadSize = 16 * 1024;
// Files come from outside, and some other formats would have the library open further files and addresses.
constexpr const char* kFormats = "mp3,ogg,wav,mov,aac";

}  // namespace

// These functions take the address of a pointer in order to null it. Here that is only the
// parameter; the unique_ptr handles its own.
void AudioDecoder::Deleter::operator()(AVCodecContext* codec) const { avcodec_free_context(&codec); }
void AudioDecoder::Deleter::operator()(AVFormatContext* format) const { avformat_close_input(&format); }
void AudioDecoder::Deleter::operator()(AVFrame* frame) const { av_frame_free(&frame); }
void AudioDecoder::Deleter::operator()(AVIOContext* io) const {
    // Freeing the context doesn't free its buffer. It is taken from the context because the
    // library may have replaced the one the constructor allocated.
    av_freep(&io->buffer);
    avio_context_free(&io);
}
void AudioDecoder::Deleter::operator()(AVPacket* packet) const { av_packet_free(&packet); }
void AudioDecoder::Deleter::operator()(SwrContext* converter) const { swr_free(&converter); }

std::unique_ptr<AudioDecoder> AudioDecoder::Open(std::shared_ptr<const std::string> data) {
    std::unique_ptr<AudioDecoder> decoder(new AudioDecoder(std::move(data)));
    if (!decoder->OpenFormat() || !decoder->OpenCodec()) return nullptr;
    // Only a file that yields a first sample is a sound.
    if (!decoder->FillReady(false)) return nullptr;
    // The samples decoded by the test stay in `ready_`, so the first Read begins with them.
    return decoder;
}

AudioDecoder::AudioDecoder(std::shared_ptr<const std::string> data)
    : data_(std::move(data)), packet_(av_packet_alloc()), frame_(av_frame_alloc()) {
    // This level applies to the whole process, not just to this decoder.
    av_log_set_level(AV_LOG_FATAL);
    auto* buffer = static_cast<std::uint8_t*>(av_malloc(kReadSize));
    // The library keeps `this` for its callbacks, so the decoder must stay at the same address.
    io_.reset(avio_alloc_context(buffer, kReadSize, 0, this, ReadBytes, nullptr, Seek));
}

AudioDecoder::~AudioDecoder() = default;

bool AudioDecoder::OpenFormat() {
    AVFormatContext* format = avformat_alloc_context();
    // With its own input set, the library needs no file name and leaves closing that input to us.
    format->pb = io_.get();
    AVDictionary* options = nullptr;
    av_dict_set(&options, "format_whitelist", kFormats, 0);
    const int opened = avformat_open_input(&format, nullptr, nullptr, &options);  // frees it when it fails
    av_dict_free(&options);
    if (opened < 0) return false;
    // Owned only from here on, because a failed open has already freed the context and a second
    // free would crash.
    format_.reset(format);
    return avformat_find_stream_info(format, nullptr) >= 0;
}

bool AudioDecoder::OpenCodec() {
    const AVCodec* codec = nullptr;
    // Picks the audio stream, so a film's video is passed over. Returns a negative number if there
    // is no audio.
    stream_ = av_find_best_stream(format_.get(), AVMEDIA_TYPE_AUDIO, -1, -1, &codec, 0);
    if (stream_ < 0) return false;
    codec_.reset(avcodec_alloc_context3(codec));
    const AVStream& stream = *format_->streams[stream_];
    // Tells the codec the unit of the packets' timestamps, which it can't know from the packets
    // themselves.
    codec_->pkt_timebase = stream.time_base;
    return avcodec_parameters_to_context(codec_.get(), stream.codecpar) >= 0 &&
           avcodec_open2(codec_.get(), codec, nullptr) >= 0;
}

float AudioDecoder::Seconds() const {
    // The library counts in microseconds: 2,500,000 becomes 2.5. An unknown duration is negative
    // and gives 0.
    return format_->duration > 0 ? static_cast<float>(format_->duration) / AV_TIME_BASE : 0;
}

// Counts single floats, not pairs. If 1,000 are wanted and `ready_` holds 960, it copies those,
// refills and takes the other 40; the rest waits for the next call.
std::size_t AudioDecoder::Read(std::span<float> samples, bool loop) {
    std::size_t written = 0;
    while (written < samples.size()) {
        if (readyAt_ == ready_.size() && !FillReady(loop)) break;
        const std::size_t count = std::min(samples.size() - written, ready_.size() - readyAt_);
        std::copy_n(ready_.begin() + static_cast<std::ptrdiff_t>(readyAt_), count,
                    samples.begin() + static_cast<std::ptrdiff_t>(written));
        readyAt_ += count;
        written += count;
    }
    return written;
}

bool AudioDecoder::FillReady(bool loop) {
    ready_.clear();
    readyAt_ = 0;
    // A frame may yield no samples, for example while a lead-in is dropped, so this goes on until
    // there are some or the sound has ended.
    while (ready_.empty() && !ended_) {
        const int received = avcodec_receive_frame(codec_.get(), frame_.get());
        if (received >= 0) {
            Convert(frame_.get());
        } else if (received != AVERROR_EOF) {
            FeedCodec();  // it wants more, or has passed over something broken
        } else if (loop && soundedInThisPass_) {
            Rewind();
        } else {
            // The resampler keeps back a few samples, which would otherwise be missing at the end.
            Convert(nullptr);
            ended_ = true;
        }
    }
    return !ready_.empty();
}

void AudioDecoder::FeedCodec() {
    if (av_read_frame(format_.get(), packet_.get()) < 0) {
        avcodec_send_packet(codec_.get(), nullptr);  // the end: it gives out what it still holds
        return;
    }
    // Packets of other streams, such as a cover picture, are discarded.
    if (packet_->stream_index == stream_) avcodec_send_packet(codec_.get(), packet_.get());
    av_packet_unref(packet_.get());
}

void AudioDecoder::Rewind() {
    // After the end has been signalled, the codec takes no new packets until it is flushed.
    avcodec_flush_buffers(codec_.get());
    // Aims far before 0 and allows anything up to 0, so that a lead-in with negative timestamps is
    // read again too.
    avformat_seek_file(format_.get(), stream_, INT64_MIN, -INT32_MAX, 0, 0);
    soundedInThisPass_ = false;
}

// Without a frame it gives out what the converter still holds.
void AudioDecoder::Convert(AVFrame* frame) {
    if (frame && !PrepareConverter(*frame)) return;
    if (!converter_) return;
    // Must come before swr_convert, which then leaves the dropped samples out of its output.
    if (frame) DropLeadIn(*frame);
    const int count = frame ? frame->nb_samples : 0;
    // An upper limit per channel, hence twice as many floats. The second resize cuts `ready_` to
    // what was really written: 480 per channel make 960 floats.
    const int room = swr_get_out_samples(converter_.get(), count);
    ready_.resize(2 * static_cast<std::size_t>(std::max(room, 0)));
    auto* out = reinterpret_cast<std::uint8_t*>(ready_.data());
    const auto** in = frame ? const_cast<const std::uint8_t**>(frame->extended_data) : nullptr;
    const int written = swr_convert(converter_.get(), &out, room, in, count);
    ready_.resize(2 * static_cast<std::size_t>(std::max(written, 0)));
    if (written > 0) soundedInThisPass_ = true;
}

// Some codecs begin with samples that only warm them up. The library leaves them out of the first pass alone.
void AudioDecoder::DropLeadIn(const AVFrame& frame) {
    if (frame.pts == AV_NOPTS_VALUE || frame.pts >= 0) return;
    const AVRational timeBase = format_->streams[stream_]->time_base;
    // With a time base of 1/44,100, a timestamp of -441 is 10 ms before the start, or 480 samples
    // at 48,000 a second. At most one second is dropped.
    const std::int64_t samples = av_rescale_q(-frame.pts, timeBase, {1, Sound::kRate});
    swr_drop_output(converter_.get(), static_cast<int>(std::min<std::int64_t>(samples, Sound::kRate)));
}

// Keeps the converter while the input format stays the same, because it holds samples between
// frames. A sound may change its rate or channels midway and then gets a new one.
bool AudioDecoder::PrepareConverter(AVFrame& frame) {
    const int channels = frame.ch_layout.nb_channels;
    if (converter_ && inputRate_ == frame.sample_rate && inputFormat_ == frame.format &&
        inputChannels_ == channels)
        return true;
    inputRate_ = frame.sample_rate;
    inputFormat_ = frame.format;
    inputChannels_ = channels;
    AVChannelLayout stereo = AV_CHANNEL_LAYOUT_STEREO;
    SwrContext* converter = nullptr;
    swr_alloc_set_opts2(&converter, &stereo, AV_SAMPLE_FMT_FLT, Sound::kRate, &frame.ch_layout,
                        static_cast<AVSampleFormat>(frame.format), frame.sample_rate, 0, nullptr);
    converter_.reset(converter);
    constexpr std::array<double, 2> kBothSides{1, 1};  // by itself the library makes one channel quieter
    // Has to be set before swr_init. It copies the single channel to both sides at full strength.
    if (converter && channels == 1) swr_set_matrix(converter, kBothSides.data(), 1);
    if (converter && swr_init(converter) >= 0) return true;
    // Without a converter, the check above fails for the next frame too, so that frame tries
    // again.
    converter_.reset();
    return false;
}

int AudioDecoder::ReadBytes(void* decoder, std::uint8_t* bytes, int size) {
    auto& self = *static_cast<AudioDecoder*>(decoder);
    // Can't go below zero, because Seek keeps `at_` within the data.
    const std::size_t count = std::min(static_cast<std::size_t>(size), self.data_->size() - self.at_);
    if (count == 0) return AVERROR_EOF;
    std::memcpy(bytes, self.data_->data() + self.at_, count);
    self.at_ += count;
    return static_cast<int>(count);
}

std::int64_t AudioDecoder::Seek(void* decoder, std::int64_t offset, int from) {
    auto& self = *static_cast<AudioDecoder*>(decoder);
    const auto size = static_cast<std::int64_t>(self.data_->size());
    // A question about the size, which must not move the position.
    if (from & AVSEEK_SIZE) return size;
    const std::int64_t base = from == SEEK_SET   ? 0
                              : from == SEEK_CUR ? static_cast<std::int64_t>(self.at_)
                                                 : size;
    // In 1,000 bytes, -128 from the end leads to 872. The end itself is allowed; the next read
    // there reports the end of the file.
    const std::int64_t to = base + offset;
    if (to < 0 || to > size) return AVERROR(EINVAL);
    self.at_ = static_cast<std::size_t>(to);
    return to;
}
