// Turns a compressed sound into samples: pairs of left and right, 48000 a second. For one thread at a time.
#pragma once

namespace Sound {
inline constexpr int kRate = 48000;  // pairs a second
}

class AudioDecoder {
public:
    // Nothing where the data isn't a sound that can be played. The first call takes long (MediaEngine::Find).
    static std::unique_ptr<AudioDecoder> Open(std::shared_ptr<const std::string> data);
    virtual ~AudioDecoder() = default;

    virtual float Seconds() const = 0;  // the length of the whole

    // Fills `samples` and returns how many it wrote: fewer only at the end. A loop has none, nor has a file
    // that repeats by itself, as rain does.
    virtual std::size_t Read(std::span<float> samples, bool loop) = 0;
    virtual bool IsDamaged() const = 0;  // parts of what was read so far were passed over
};
