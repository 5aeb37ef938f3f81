// Turns the pictures of a film into pixels. For one thread at a time.
#pragma once

#include "platform/draw/image.h"

struct FilmPicture {
    double seconds = 0;  // when it is to be seen, from the film's beginning
    Image image;
};

class FilmDecoder {
public:
    // Larger pictures are made to fit into a square with this side. Nothing where the data isn't a film. The
    // first call takes long (MediaEngine::Find).
    static std::unique_ptr<FilmDecoder> Open(std::shared_ptr<const std::string> data, int longestSide);
    virtual ~FilmDecoder() = default;

    virtual float Seconds() const = 0;
    // The next pictures, up to that time. Those that were over at `from` are left out. Where there are
    // more than anybody could see, the film is damaged, and ends.
    virtual std::vector<FilmPicture> Read(double from, double until) = 0;
    virtual bool HasEnded() const = 0;
    virtual bool IsDamaged() const = 0;  // parts of what was read so far were passed over
};
