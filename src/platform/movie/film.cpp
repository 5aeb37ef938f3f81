/*
 * Plays a film with two tasks that share a queue of decoded pictures and the playing time. One
 * task fills the queue a little ahead of that time; the other waits for the first picture, starts
 * the sound, and then shows what is due and moves the time on in each frame. Stopping, failing and
 * reaching the end all go through Finish, which clears up before it reports how the film ended.
 */
#include "platform/movie/film.h"

#include "platform/draw/display.h"
#include "platform/files/files.h"
#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/scene/run_in_background.h"
#include "platform/sound/audio_source.h"

namespace {

constexpr double kAhead = 0.25;       // seconds to decode in advance
constexpr double kNoticeable = 0.04;  // seconds between lips and voice that the reader would notice
constexpr double kEasing = 0.1;       // share of an unnoticeable difference that is corrected in each frame
constexpr float kRise = 0.05f;        // seconds to fade the sound in, so that it doesn't begin with a click

}  // namespace

// Static, so that the background thread that runs it touches no member. Both tracks share one copy
// of the file's bytes. If the file can't be read, both are null, and PlayFile ends the film as
// Unplayable.
Film::Tracks Film::OpenTracks(const std::filesystem::path& file, int longestSide) {
    std::optional<std::string> bytes = Files::Read(file);
    if (!bytes) return {};
    const auto data = std::make_shared<const std::string>(std::move(*bytes));
    return {FilmDecoder::Open(data, longestSide), AudioClip::Make(file.stem(), data)};
}

void Film::Play(const std::filesystem::path& file, float volume) {
    Stop();
    // In a hidden or disabled widget nothing starts, and neither began nor ended fires for the new
    // film.
    if (!IsEnabledAndShown()) return;
    isPlaying_ = true;
    isDamaged_ = false;
    playTask_ = Start(PlayFile(file, volume));
}

void Film::Stop() {
    if (IsPlaying()) Finish(End::Stopped);
}

void Film::Finish(End end) {
    isPlaying_ = false;
    // A listener of ended may call Play, which stores a new task in playTask_. The old handle is
    // therefore taken out first, so that only the old task is stopped below. That comes last,
    // because PlayFile itself may be what is calling Finish.
    const TaskHandle playing = std::exchange(playTask_, {});
    decodeTask_.Stop();
    decoded_.clear();
    if (sound_) sound_->Stop();
    picture_ = nullptr;
    RequestRedraw();
    // Damage also replaces Stopped, so WasIntact is false for a broken film that the reader left
    // early.
    ended.Fire(isDamaged_ && end != End::Unplayable ? End::Damaged : end);
    playing.Stop();
}

// Takes the path by value, because the task goes on after the call that started it has returned.
Task<> Film::PlayFile(std::filesystem::path file, float volume) {
    const PixelSize screen = Display::Size();
    const auto open = [file, side = std::max(screen.width, screen.height)] { return OpenTracks(file, side); };
    const Tracks film = co_await RunInBackground(open);
    // Must come before DecodeAhead starts, because its first read begins at position_. The time
    // then stands still until a picture has arrived, as only the loop below calls Advance.
    position_ = 0;
    if (film.pictures) decodeTask_ = Start(DecodeAhead(film.pictures));
    while (decodeTask_.IsRunning() && decoded_.empty()) co_await NextFrame{};
    if (decoded_.empty()) {
        Finish(End::Unplayable);
        co_return;
    }
    if (film.sound) {
        sound_ = GetOrAdd<AudioSource>();
        // Listeners of began may pause all other sounds, as the full-screen film does. The film's
        // own sound has to go on.
        sound_->SetIgnoresPause(true);
        sound_->SetVolume(0);
        sound_->SetClip(film.sound);
        sound_->Play();
        sound_->FadeTo(volume, kRise);
    }
    began.Fire();
    const double length = film.pictures->Seconds();
    // The last picture leaves the queue as soon as it is shown, so the length keeps it visible for
    // its full time.
    while (decodeTask_.IsRunning() || !decoded_.empty() || position_ < length) {
        ShowPicture();
        co_await NextFrame{};
        Advance();
    }
    Finish(End::Finished);
}

Task<> Film::DecodeAhead(std::shared_ptr<FilmDecoder> decoder) {
    while (!decoder->HasEnded()) {
        const double until = position_ + kAhead;
        // At position 2.0, for example, it reads until a picture due at 2.25 or later is in the
        // queue, then checks again in each frame.
        if (!decoded_.empty() && decoded_.back().seconds >= until) {
            co_await NextFrame{};
            continue;
        }
        // Copies the times, because position_ changes on the main thread during the read, and
        // shares the decoder, so that it exists as long as the read needs it.
        const auto read = [decoder, from = position_, until] { return decoder->Read(from, until); };
        std::vector<FilmPicture> pictures = co_await RunInBackground(read);
        isDamaged_ = decoder->IsDamaged();
        std::ranges::move(pictures, std::back_inserter(decoded_));
    }
}

// The pictures follow the sound, because a gap in the sound is more noticeable than a skipped picture.
void Film::Advance() {
    position_ += Clock::Delta();
    if (!sound_ || !sound_->IsPlaying()) return;
    const double ahead = position_ - sound_->Position();
    // If the pictures are 0.03 s ahead, they lose 0.003 s in this frame, which can't be seen. If
    // they are 0.06 s ahead, they jump to the sound's position at once.
    position_ -= std::abs(ahead) > kNoticeable ? ahead : ahead * kEasing;
}

void Film::ShowPicture() {
    std::optional<Image> due;
    // Takes out all pictures that are due but keeps only the newest, so a slow frame skips
    // pictures instead of delaying the film.
    while (!decoded_.empty() && decoded_.front().seconds <= position_) {
        due = std::move(decoded_.front().image);
        decoded_.pop_front();
    }
    if (!due) return;
    if (picture_) {
        picture_->Replace(std::move(*due));
    } else {
        picture_ = Picture::Make(std::move(*due));
        RequestRedraw();
    }
}

void Film::Paint(Painter& painter) {
    const Rect area = Bounds();
    painter.Fill(area, kBlack);
    if (!picture_) return;
    const Vec2 own = picture_->Size();
    const float wide = area.width / own.x;
    // Fills the width if that cuts off no more than maxCrop, otherwise fits the height. With a
    // maxCrop of 0.25, a film of 1600 x 900 in an area of 2000 x 900 grows to 2000 x 1125 and
    // loses 225 of its height. In an area of 2400 x 900 it would lose 450 of 1350, so it stays at
    // 1600 x 900 between black bars.
    const Vec2 size = own * (own.y * wide * (1 - maxCrop) <= area.height ? wide : area.height / own.y);
    const Vec2 corner = area.Center() - size / 2.0f;
    painter.Draw(*picture_, {corner.x, corner.y, size.x, size.y});
}

static const auto type = ComponentType<Film>("Film").BasedOn<Widget>();
