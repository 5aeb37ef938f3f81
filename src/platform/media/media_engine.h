// Decodes sounds and films. Its large libraries are loaded with the first sound or film, so the app must
// include only this header and those of the two decoders.
#pragma once

#include "platform/movie/film_decoder.h"
#include "platform/sound/audio_decoder.h"

class MediaEngine {
public:
    // Returns the engine, and loads its library with the first call. That takes longer than a frame, so don't
    // do it on the main thread. Null if the library is missing.
    static MediaEngine* Get();

    virtual ~MediaEngine() = default;
    virtual std::unique_ptr<AudioDecoder> OpenSound(std::shared_ptr<const std::string> data) = 0;
    virtual std::unique_ptr<FilmDecoder> OpenFilm(std::shared_ptr<const std::string> data,
                                                  int longestSide) = 0;
};
