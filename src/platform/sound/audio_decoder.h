// Decodes a compressed sound to stereo samples: pairs of left and right, 48,000 a second. Use each decoder on
// one thread at a time.
#pragma once

namespace Sound {
inline constexpr int kSampleRate = 48000;
}

class AudioDecoder {
public:
    // Opens a sound. Null if the data isn't playable. The first call is slow, because it loads the media
    // library.
    static std::unique_ptr<AudioDecoder> Open(std::shared_ptr<const std::string> data);
    virtual ~AudioDecoder() = default;

    virtual float Seconds() const = 0;  // length of the whole sound

    // Fills `samples` and returns how many it wrote: fewer only at the end of the sound. With `loop`, or if
    // the file itself marks a loop, the sound never ends.
    virtual std::size_t Read(std::span<float> samples, bool loop) = 0;
    virtual bool IsDamaged() const = 0;  // whether broken parts have been skipped so far
};
