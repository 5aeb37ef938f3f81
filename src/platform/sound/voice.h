// One playback of a clip. The main thread changes `settings`. The mixing thread gets them when the frame is
// complete, so that changes of one frame, such as a start and its volume, take effect together.
#pragma once

class AudioClip;
class AudioDecoder;

class Voice {
public:
    explicit Voice(std::shared_ptr<const AudioClip> clip);
    ~Voice();

    struct Settings {
        float volume = 1;
        std::uint16_t fade = 0;  // milliseconds of the fade to this volume or, if stopped, to silence
        bool loop : 1 = false;
        bool stopped : 1 = false;       // can't be resumed
        bool ignoresPause : 1 = false;  // keeps playing while the others are paused
        bool isPaused : 1 = false;      // set by Publish; after the pause, the voice fades in slowly
    };
    Settings settings;
    bool HasBegun() const { return hasBegun_; }  // the mixing thread has received the voice
    bool HasEnded() const { return ended_; }
    double Position() const;  // seconds played

private:
    friend class Mixer;

    // Main thread: passes `settings` to the mixing thread. Returns true only once: when the mixer must add
    // the voice.
    bool Publish(bool pausesOthers);

    // Mixing thread: adds the next part to `samples`. Returns false once the voice has ended.
    bool Mix(std::span<float> samples);
    void FadeTo(float volume, int milliseconds);
    bool FadeEdges(std::span<float> samples, std::size_t count);
    void Add(std::span<const float> from, std::span<float> to);

    std::shared_ptr<const AudioClip> clip_;
    bool hasBegun_ = false;
    std::atomic<bool> ended_ = false;  // the mixing thread no longer uses the voice
    std::atomic<bool> isDamaged_ = false;
    std::atomic<Settings> sharedSettings_ = Settings();
    static_assert(decltype(sharedSettings_)::is_always_lock_free);
    std::atomic<std::int64_t> playedPairs_ = 0;

    // Mixing thread only.
    std::shared_ptr<AudioDecoder> decoder_;
    Voice* next_ = nullptr;  // in the mixer's linked list
    // For left and right: the clip's last samples, and an offset that avoids a click at its start and end.
    // The offset fades out.
    std::array<float, 2> lastSamples_{}, fadingOffset_{};
    std::optional<float> targetVolume_;
    float gain_ = 0;
    float gainStep_ = 0;  // change of gain_ with each sample pair
    int fadePairsLeft_ = 0;
    bool wasPaused_ = false;
};
