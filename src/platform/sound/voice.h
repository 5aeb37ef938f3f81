// One sounding of a clip. The main thread says what it wishes; the mixing thread hears of it when the frame
// is complete, so that what belongs together (a start and its volume, say) is heard together.
#pragma once

class AudioClip;
class AudioDecoder;

class Voice {
public:
    explicit Voice(std::shared_ptr<const AudioClip> clip);
    ~Voice();

    // For the main thread.
    struct Wish {
        float volume = 1;
        std::uint16_t slide = 0;  // milliseconds to this volume, or to the end; never so few as to click
        bool loop : 1 = false;
        bool stopped : 1 = false;  // for good
        bool inFront : 1 = false;  // goes on where others rest
        bool rests : 1 = false;    // the mixer's own: it waits for others, and comes back slowly
    };
    Wish wish;
    bool HasBegun() const { return isMixed_; }
    bool HasEnded() const { return ended_; }
    double Position() const;  // seconds that have sounded

private:
    friend class Mixer;

    // Main thread: hands the wishes over. Returns whether the voice is ready to be mixed for the first time.
    bool Publish(bool othersRest);

    // Mixing thread: adds the next part to `samples`. Returns whether there is more to come.
    bool Mix(std::span<float> samples);
    void SlideTo(float volume, int milliseconds);
    bool JoinToSilence(std::span<float> samples, std::size_t count);
    void Add(std::span<const float> from, std::span<float> to);

    std::shared_ptr<const AudioClip> clip_;
    bool isMixed_ = false;
    std::atomic<bool> ended_ = false;  // the mixing thread doesn't touch it any more
    std::atomic<bool> isDamaged_ = false;
    std::atomic<Wish> heard_ = Wish();
    static_assert(decltype(heard_)::is_always_lock_free);
    std::atomic<std::int64_t> pairs_ = 0;  // that have sounded

    // The mixing thread's.
    std::shared_ptr<AudioDecoder> decoder_;
    Voice* next_ = nullptr;
    std::array<float, 2> last_{}, edge_{};  // pairs
    std::optional<float> target_;
    float gain_ = 0;
    float gainStep_ = 0;
    int slideLeft_ = 0;  // pairs until the target is reached
    bool rested_ = false;
};
