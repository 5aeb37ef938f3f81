// A sound that can be played: music, an effect or a voice. Reads MP3, OGG, WAV and M4A.
#pragma once

class AudioDecoder;

class AudioClip {
public:
    enum class LoadState { Loading, Loaded, Failed };

    // Loads the file in the background. State() changes to Loaded or Failed in a later frame.
    static std::shared_ptr<AudioClip> Load(const std::filesystem::path& file);
    // Makes a clip from a file's content before it returns. That can take longer than a frame, so don't call
    // it on the main thread. Null if the content isn't a playable sound.
    static std::shared_ptr<AudioClip> Make(std::string name, std::shared_ptr<const std::string> data);

    LoadState State() const { return state_; }
    float Length() const { return content_.seconds; }  // in seconds, once it is loaded

    const std::string& Name() const { return name_; }  // by default the file name without extension
    void SetName(std::string name) { name_ = std::move(name); }

    // Marks a downloaded file as damaged, so that the app downloads it again (media/integrity.h). Called when
    // playback finds damage in the sound.
    void ReportDamage() const;
    bool IsDamaged() const { return isDamaged_; }

    // Returns a new decoder for each playback, or null if the clip isn't loaded. The first one is created
    // while the clip loads, because opening a film may take longer than a frame.
    std::shared_ptr<AudioDecoder> OpenDecoder() const;

private:
    struct Content {
        std::shared_ptr<const std::string> data;
        float seconds = 0;
        std::shared_ptr<AudioDecoder> firstDecoder;
    };

    explicit AudioClip(std::string name, std::filesystem::path file = {})
        : name_(std::move(name)), file_(std::move(file)) {}
    static std::optional<Content> ReadContent(const std::filesystem::path& file);
    static std::optional<Content> OpenContent(std::shared_ptr<const std::string> data);
    void SetContent(std::optional<Content> content);

    std::string name_;
    std::filesystem::path file_;
    LoadState state_ = LoadState::Loading;
    mutable Content content_;
    mutable bool isDamaged_ = false;
};
