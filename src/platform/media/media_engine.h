// What decodes sounds and films. It stands on large libraries, which the first sound loads: this header and
// those of the two decoders are all that the app and that library know of each other.
#pragma once

#include "platform/movie/film_decoder.h"
#include "platform/sound/audio_decoder.h"

class MediaEngine {
public:
    // Null where the library is missing. The first call takes longer than a frame: not on the main thread.
    static MediaEngine* Find();

    virtual ~MediaEngine() = default;
    virtual std::unique_ptr<AudioDecoder> OpenSound(std::shared_ptr<const std::string> data) = 0;
    virtual std::unique_ptr<FilmDecoder> OpenFilm(std::shared_ptr<const std::string> data,
                                                  int longestSide) = 0;
};
