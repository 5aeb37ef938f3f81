/*
 * Encodes pictures and stereo sound with FFmpeg and writes both into one file. The Create
 * functions add the tracks before they open the file, because its header describes them. Each Add
 * then makes frames, which Encode passes to the track's codec, writing the packets that come out.
 * Sound is gathered in samples_ until it fills a frame. Finish has to come last: it empties
 * samples_ and the encoders and writes the trailer.
 */
#include "sample/film/film_writer.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/opt.h>
#include <libswscale/swscale.h>
}

namespace {

constexpr int kSoundBits = 128000;  // bits per second of the encoded sound

}  // namespace

void FilmWriter::Deleter::operator()(AVCodecContext* codec) const { avcodec_free_context(&codec); }
void FilmWriter::Deleter::operator()(AVFormatContext* format) const {
    // Freeing the context doesn't close its file, and afterwards pb would be gone. It is null if
    // no file was opened, which avio_closep accepts.
    avio_closep(&format->pb);
    avformat_free_context(format);
}
void FilmWriter::Deleter::operator()(AVFrame* frame) const { av_frame_free(&frame); }
void FilmWriter::Deleter::operator()(AVPacket* packet) const { av_packet_free(&packet); }
void FilmWriter::Deleter::operator()(SwsContext* scaler) const { sws_freeContext(scaler); }

FilmWriter::FilmWriter(const char* kind) : packet_(av_packet_alloc()) {
    av_log_set_level(AV_LOG_ERROR);
    AVFormatContext* format = nullptr;
    // Leaves file_ null, which the Create functions test before they add a track.
    if (avformat_alloc_output_context2(&format, nullptr, kind, nullptr) < 0) return;
    file_.reset(format);
    format->flags |= AVFMT_FLAG_BITEXACT;
}
FilmWriter::~FilmWriter() = default;

std::unique_ptr<FilmWriter> FilmWriter::CreateFilm(const std::filesystem::path& file, PixelSize size,
                                                   int picturesPerSecond) {
    std::unique_ptr<FilmWriter> writer(new FilmWriter("mp4"));
    const bool isOpen = writer->file_ && writer->AddPictureTrack(size, picturesPerSecond) &&
                        writer->AddSoundTrack(AV_CODEC_ID_AAC) && writer->CreateFile(file);
    return isOpen ? std::move(writer) : nullptr;
}

std::unique_ptr<FilmWriter> FilmWriter::CreateMusic(const std::filesystem::path& file) {
    std::unique_ptr<FilmWriter> writer(new FilmWriter("mp3"));
    const bool isOpen = writer->file_ && writer->AddSoundTrack(AV_CODEC_ID_MP3) && writer->CreateFile(file);
    return isOpen ? std::move(writer) : nullptr;
}

bool FilmWriter::CreateFile(const std::filesystem::path& file) {
    return avio_open(&file_->pb, file.c_str(), AVIO_FLAG_WRITE) >= 0 &&
           avformat_write_header(file_.get(), nullptr) >= 0;
}

bool FilmWriter::AddPictureTrack(PixelSize size, int picturesPerSecond) {
    pictures_.codec.reset(avcodec_alloc_context3(avcodec_find_encoder(AV_CODEC_ID_H264)));
    AVCodecContext& codec = *pictures_.codec;
    codec.width = size.width;
    codec.height = size.height;
    codec.pix_fmt = AV_PIX_FMT_YUV420P;
    codec.colorspace = AVCOL_SPC_BT709;
    codec.color_range = AVCOL_RANGE_MPEG;
    codec.time_base = {1, picturesPerSecond};
    codec.framerate = {picturesPerSecond, 1};
    av_opt_set(codec.priv_data, "crf", "24", 0);
    scaler_.reset(sws_getContext(size.width, size.height, AV_PIX_FMT_BGRA, size.width, size.height,
                                 codec.pix_fmt, SWS_BILINEAR, nullptr, nullptr, nullptr));
    if (!scaler_) return false;
    const int* colors = sws_getCoefficients(codec.colorspace);
    // The pictures come in with the full range of brightness (true) and go out with the limited
    // one (false), as color_range tells players. Brightness stays at 0; contrast and saturation
    // are fixed-point numbers in which 1 << 16 is 1.0.
    sws_setColorspaceDetails(scaler_.get(), colors, true, colors, false, 0, 1 << 16, 1 << 16);
    return AddTrack(pictures_);
}

bool FilmWriter::AddSoundTrack(int codecId) {
    sound_.codec.reset(avcodec_alloc_context3(avcodec_find_encoder(static_cast<AVCodecID>(codecId))));
    AVCodecContext& codec = *sound_.codec;
    codec.sample_rate = kSampleRate;
    codec.sample_fmt = AV_SAMPLE_FMT_FLTP;
    codec.ch_layout = AV_CHANNEL_LAYOUT_STEREO;
    codec.bit_rate = kSoundBits;
    // One unit is one pair of samples, so nextTime can count pairs.
    codec.time_base = {1, kSampleRate};
    return AddTrack(sound_);
}

bool FilmWriter::AddTrack(Track& track) {
    AVCodecContext& codec = *track.codec;
    // MP4 keeps the codec's setup data once, in its header, instead of in the stream. The flag has
    // to be set before the codec is opened, and the parameters copied after it, since opening
    // creates that data.
    codec.flags |= AV_CODEC_FLAG_GLOBAL_HEADER | AV_CODEC_FLAG_BITEXACT;
    track.stream = avformat_new_stream(file_.get(), nullptr);
    track.stream->time_base = codec.time_base;
    return avcodec_open2(&codec, nullptr, nullptr) >= 0 &&
           avcodec_parameters_from_context(track.stream->codecpar, &codec) >= 0;
}

// Times are counted, not given: a picture's follows from its number and a sample's from the pairs
// before it. They stay in step only if each picture brings kSampleRate / picturesPerSecond pairs,
// at 25 pictures 1920 pairs or 3840 floats. The picture must have the size given to CreateFilm,
// for which the scaler was made.
bool FilmWriter::Add(const Image& picture, std::span<const float> samples) {
    const Owned<AVFrame> frame(av_frame_alloc());
    const AVCodecContext& codec = *pictures_.codec;
    frame->format = codec.pix_fmt;
    frame->width = codec.width;
    frame->height = codec.height;
    frame->pts = pictures_.nextTime++;
    if (av_frame_get_buffer(frame.get(), 0) < 0) return false;
    const auto* pixels = reinterpret_cast<const std::uint8_t*>(picture.pixels.data());
    const int rowBytes = picture.width * static_cast<int>(sizeof(Image::Pixel));
    sws_scale(scaler_.get(), &pixels, &rowBytes, 0, picture.height, frame->data, frame->linesize);
    return Encode(pictures_, frame.get()) && Add(samples);
}

bool FilmWriter::Add(std::span<const float> samples) {
    samples_.insert(samples_.end(), samples.begin(), samples.end());
    return WriteSound(sound_.codec->frame_size);
}

bool FilmWriter::WriteSound(std::size_t pairsPerFrame) {
    std::size_t at = 0;
    // With 1024 pairs per frame, 5000 samples give two frames of 2048 and leave 904. The test for
    // 0 matters when Finish has no samples left: at would never move on, and the loop never end.
    for (; pairsPerFrame > 0 && samples_.size() - at >= 2 * pairsPerFrame; at += 2 * pairsPerFrame) {
        const Owned<AVFrame> frame(av_frame_alloc());
        frame->format = sound_.codec->sample_fmt;
        frame->ch_layout = sound_.codec->ch_layout;
        frame->sample_rate = kSampleRate;
        frame->nb_samples = static_cast<int>(pairsPerFrame);
        frame->pts = sound_.nextTime;
        if (av_frame_get_buffer(frame.get(), 0) < 0) return false;
        for (std::size_t i = 0; i < 2 * pairsPerFrame; ++i) {
            // The encoder wants a plane for each side, so sample 5 goes to the right one (5 % 2 =
            // 1) at place 2.
            reinterpret_cast<float*>(frame->data[i % 2])[i / 2] = samples_[at + i];
        }
        sound_.nextTime += frame->nb_samples;
        if (!Encode(sound_, frame.get())) return false;
    }
    samples_.erase(samples_.begin(), samples_.begin() + static_cast<std::ptrdiff_t>(at));
    return true;
}

bool FilmWriter::Finish() {
    // What is left becomes one last, shorter frame. It has to go in before the null frames, after
    // which an encoder takes no more. Music has no picture codec to empty.
    return WriteSound(samples_.size() / 2) && (!pictures_.codec || Encode(pictures_, nullptr)) &&
           Encode(sound_, nullptr) && av_write_trailer(file_.get()) >= 0;
}

bool FilmWriter::Encode(Track& track, AVFrame* frame) {
    if (avcodec_send_frame(track.codec.get(), frame) < 0) return false;
    // A frame can yield no packet or several, as encoders hold some back.
    while (avcodec_receive_packet(track.codec.get(), packet_.get()) >= 0) {
        // Writing the header may have changed the stream's time_base, so the codec's times are
        // converted to it.
        av_packet_rescale_ts(packet_.get(), track.codec->time_base, track.stream->time_base);
        packet_->stream_index = track.stream->index;
        if (av_interleaved_write_frame(file_.get(), packet_.get()) < 0) return false;
    }
    return true;
}
