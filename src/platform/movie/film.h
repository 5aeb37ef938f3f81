// Plays a film with its sound on a black background, as large as its widget allows. Decodes it on another
// thread.
//
//     film->ended.Add(this, [this](Film::End) { GoOn(); });
//     film->Play(file, volume);
//
// film_screen.h plays a film over the whole screen.
#pragma once

#include <deque>

#include "platform/movie/film_decoder.h"
#include "platform/ui/widget.h"

class AudioClip;
class AudioSource;

class Film final : public Widget {
public:
    // How the film ended. Stopped: before its end. Damaged: some parts were broken. Unplayable: it has no
    // picture that can be shown.
    enum class End { Finished, Stopped, Damaged, Unplayable };
    // False if parts of the film were damaged, or if it couldn't be played. Its file should then be
    // downloaded again.
    static bool WasIntact(End end) { return end == End::Finished || end == End::Stopped; }

    // Plays a film from the beginning. Stops the previous film.
    void Play(const std::filesystem::path& file, float volume);
    void Stop();
    bool IsPlaying() const { return isPlaying_; }
    Event<> began;  // the film is loaded, and its first picture appears
    Event<End> ended;

    // The share of the picture's height that may be cut off to fill the widget's width, from 0 to 1.
    float maxCrop = 0;

    double Position() const { return position_; }  // seconds played

    void Paint(Painter& painter) override;

protected:
    void OnDisable() override { Stop(); }

private:
    struct Tracks {
        std::shared_ptr<FilmDecoder> pictures;  // null if the file can't be played
        std::shared_ptr<AudioClip> sound;       // null if the film is silent
    };
    static Tracks OpenTracks(const std::filesystem::path& file, int longestSide);

    Task<> PlayFile(std::filesystem::path file, float volume);
    Task<> DecodeAhead(std::shared_ptr<FilmDecoder> decoder);
    void Advance();
    void ShowPicture();
    void Finish(End end);

    TaskHandle playTask_, decodeTask_;
    std::deque<FilmPicture> decoded_;
    PictureRef picture_;
    Ref<AudioSource> sound_;
    double position_ = 0;
    bool isPlaying_ = false;
    bool isDamaged_ = false;
};
