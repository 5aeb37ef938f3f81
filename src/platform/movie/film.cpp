#include "platform/movie/film.h"

#include "platform/draw/display.h"
#include "platform/files/files.h"
#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/scene/run_in_background.h"
#include "platform/sound/audio_source.h"

namespace {

constexpr double kAhead = 0.25;       // seconds that are decoded before they are due
constexpr double kNoticeable = 0.04;  // seconds: lips that move this much beside the voice are seen to
constexpr double kEasing = 0.1;       // of a smaller difference, in each frame
constexpr float kRise = 0.05f;        // seconds: a sound that is cut out of its midst begins without a tick

}  // namespace

Film::Opened Film::Open(const std::filesystem::path& file, int longestSide) {
    std::optional<std::string> bytes = Files::Read(file);
    if (!bytes) return {};
    const auto data = std::make_shared<const std::string>(std::move(*bytes));
    return {FilmDecoder::Open(data, longestSide), AudioClip::Make(file.stem(), data)};
}

void Film::Play(const std::filesystem::path& file, float volume) {
    Stop();
    if (!IsEnabledAndShown()) return;
    isPlaying_ = true;
    isDamaged_ = false;
    playing_ = Start(Playing(file, volume));
}

void Film::Stop() {
    if (IsPlaying()) Finish(End::Stopped);
}

void Film::Finish(End end) {
    isPlaying_ = false;
    const TaskHandle playing = std::exchange(playing_, {});
    decoding_.Stop();
    coming_.clear();
    if (sound_) sound_->Stop();
    picture_ = nullptr;
    Changed();
    ended.Fire(isDamaged_ && end != End::Unplayable ? End::Damaged : end);
    playing.Stop();
}

Task<> Film::Playing(std::filesystem::path file, float volume) {
    const PixelSize screen = Display::Size();
    const auto open = [file, side = std::max(screen.width, screen.height)] { return Open(file, side); };
    const Opened film = co_await RunInBackground(open);
    position_ = 0;
    if (film.pictures) decoding_ = Start(Decoding(film.pictures));
    while (decoding_.IsRunning() && coming_.empty()) co_await NextFrame{};
    if (coming_.empty()) {
        Finish(End::Unplayable);
        co_return;
    }
    if (film.sound) {
        sound_ = GetOrAdd<AudioSource>();
        sound_->SetInFront(true);
        sound_->SetVolume(0);
        sound_->SetClip(film.sound);
        sound_->Play();
        sound_->GlideTo(volume, kRise);
    }
    began.Fire();
    const double length = film.pictures->Seconds();
    while (decoding_.IsRunning() || !coming_.empty() || position_ < length) {
        ShowPicture();
        co_await NextFrame{};
        Advance();
    }
    Finish(End::Finished);
}

Task<> Film::Decoding(std::shared_ptr<FilmDecoder> decoder) {
    while (!decoder->HasEnded()) {
        const double until = position_ + kAhead;
        if (!coming_.empty() && coming_.back().seconds >= until) {
            co_await NextFrame{};
            continue;
        }
        const auto read = [decoder, from = position_, until] { return decoder->Read(from, until); };
        std::vector<FilmPicture> pictures = co_await RunInBackground(read);
        isDamaged_ = decoder->IsDamaged();
        std::ranges::move(pictures, std::back_inserter(coming_));
    }
}

// The pictures follow the sound: a gap in it would be heard, a picture that is left out is hardly seen.
void Film::Advance() {
    position_ += Clock::Delta();
    if (!sound_ || !sound_->IsPlaying()) return;
    const double ahead = position_ - sound_->Position();
    position_ -= std::abs(ahead) > kNoticeable ? ahead : ahead * kEasing;
}

void Film::ShowPicture() {
    std::optional<Image> due;
    while (!coming_.empty() && coming_.front().seconds <= position_) {
        due = std::move(coming_.front().image);
        coming_.pop_front();
    }
    if (!due) return;
    if (picture_) {
        picture_->Replace(std::move(*due));
    } else {
        picture_ = Picture::Make(std::move(*due));
        Changed();
    }
}

void Film::Paint(Painter& painter) {
    const Rect area = Bounds();
    painter.Fill(area, kBlack);
    if (!picture_) return;
    const Vec2 own = picture_->Size();
    const float wide = area.width / own.x;
    const Vec2 size = own * (own.y * wide * (1 - maxCrop) <= area.height ? wide : area.height / own.y);
    const Vec2 corner = area.Center() - size / 2.0f;
    painter.Draw(*picture_, {corner.x, corner.y, size.x, size.y});
}

static const auto type = ComponentType<Film>("Film").BasedOn<Widget>();
