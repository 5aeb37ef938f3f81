// A piece of sound that can be played: music, an effect, a voice. MP3, OGG, WAV and M4A.
#pragma once

class AudioDecoder;

class AudioClip {
public:
    enum class LoadState { Loading, Loaded, Failed };

    // The clip is loading when the call returns, and loaded or failed in a later frame.
    static std::shared_ptr<AudioClip> Load(const std::filesystem::path& file);
    // Of a file's content, here and now: for threads beside the main one. Nothing where it has no sound.
    static std::shared_ptr<AudioClip> Make(std::string name, std::shared_ptr<const std::string> data);

    LoadState State() const { return state_; }
    float Length() const { return content_.seconds; }  // in seconds, once it is loaded

    const std::string& Name() const { return name_; }  // first the file's, without folder and extension
    void SetName(std::string name) { name_ = std::move(name); }

    // For players that come to a fault in it: a downloaded file is then fetched again (media/integrity.h).
    void NoteDamage() const;
    bool IsDamaged() const { return isDamaged_; }

    // A reader of its own for each time that the clip is played; nothing unless the clip is loaded. The first
    // is there already: to open a film may take longer than a frame.
    std::shared_ptr<AudioDecoder> Open() const;

private:
    struct Content {
        std::shared_ptr<const std::string> data;  // as compressed as the file
        float seconds = 0;
        std::shared_ptr<AudioDecoder> first;
    };

    explicit AudioClip(std::string name, std::filesystem::path file = {})
        : name_(std::move(name)), file_(std::move(file)) {}
    static std::optional<Content> ReadContent(const std::filesystem::path& file);
    static std::optional<Content> Examine(std::shared_ptr<const std::string> data);
    void Take(std::optional<Content> content);

    std::string name_;
    std::filesystem::path file_;
    LoadState state_ = LoadState::Loading;
    mutable Content content_;
    mutable bool isDamaged_ = false;
};
