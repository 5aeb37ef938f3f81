// Shows a film with its sound, as large as its widget allows, on black. It decodes beside the main thread.
//
//     film->ended.Add(this, [this](Film::End) { GoOn(); });
//     film->Play(file, volume);
//
// For a film over the whole screen see film_screen.h.
#pragma once

#include <deque>

#include "platform/movie/film_decoder.h"
#include "platform/ui/widget.h"

class AudioClip;
class AudioSource;

class Film final : public Widget {
public:
    enum class End { Finished, Stopped, Damaged, Unplayable };
    // Whether all that was seen of the film was as it should be. The file of any other is worth loading anew.
    static bool WasWhole(End end) { return end == End::Finished || end == End::Stopped; }

    void Play(const std::filesystem::path& file, float volume);  // from the beginning; ends the one before
    void Stop();
    bool IsPlaying() const { return isPlaying_; }
    Event<> began;  // until now it was loading
    Event<End> ended;

    // The share of its height that may be hidden, so that it is as wide as its widget.
    float maxCrop = 0;

    double Position() const { return position_; }  // seconds that have been shown

    void Paint(Painter& painter) override;

protected:
    void OnDisable() override { Stop(); }

private:
    struct Opened {
        std::shared_ptr<FilmDecoder> pictures;
        std::shared_ptr<AudioClip> sound;  // none: it is silent
    };
    static Opened Open(const std::filesystem::path& file, int longestSide);

    Task<> Playing(std::filesystem::path file, float volume);
    Task<> Decoding(std::shared_ptr<FilmDecoder> decoder);
    void Advance();
    void ShowPicture();
    void Finish(End end);

    TaskHandle playing_, decoding_;
    std::deque<FilmPicture> coming_;
    PictureRef picture_;
    Ref<AudioSource> sound_;
    double position_ = 0;
    bool isPlaying_ = false;
    bool isDamaged_ = false;
};
