// Decodes the pictures of a film to pixels. Use each decoder on one thread at a time.
#pragma once

#include "platform/draw/image.h"

struct FilmPicture {
    double seconds = 0;  // when to show it, from the film's beginning
    Image image;
};

class FilmDecoder {
public:
    // Shrinks pictures whose longer side is above `longestSide` pixels. Null if the data isn't a film. The
    // first call is slow, because it loads the media library.
    static std::unique_ptr<FilmDecoder> Open(std::shared_ptr<const std::string> data, int longestSide);
    virtual ~FilmDecoder() = default;

    virtual float Seconds() const = 0;  // length of the film
    // Returns the next pictures that are due up to `until`, except those that are over at `from`, both in
    // seconds. A film with implausibly many pictures ends.
    virtual std::vector<FilmPicture> Read(double from, double until) = 0;
    virtual bool HasEnded() const = 0;
    virtual bool IsDamaged() const = 0;  // whether broken parts have been skipped so far
};
