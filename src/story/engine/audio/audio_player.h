// One channel of a story's sounds: music, effects or voices.
#pragma once

#include "story/engine/audio/sound_entry.h"
#include "story/engine/resources/resource_manager.h"
#include "story/model/units/acts.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

class Config;

class AudioPlayer : public Component {
public:
    // Plays the sound. If it is already playing, it continues; null stops all sounds of the channel. Does
    // nothing unless the configuration has sounds turned on.
    void Play(const std::shared_ptr<ArticleSound>& sound);
    // Stops all sounds of the channel except `kept`. The sounds fade out in `seconds`, even if the reader
    // leaves the story in the meantime.
    void Unload(SoundEntry* kept = nullptr, float seconds = SHORT_FADE);

    void SetMasterVolume(float volume);  // 0 to 1
    float MasterVolume() const { return masterVolume_; }
    // Sets the folder of the story's sounds. Sounds that aren't in it are the app's own.
    void SetConfig(std::shared_ptr<const Config> config);

    float SecIn = 2, SecOut = 2;  // durations of fades in and out, in seconds
    bool IsLoop = false;          // whether sounds that are loaded from now on repeat

protected:
    void OnDisable() override { Unload(nullptr, SecOut); }

private:
    static constexpr float SHORT_FADE = 0.2f;  // seconds; prevents a click at the end

    SoundEntry& Load(const std::string& fileName);
    void ApplyFade(SoundEffectType effect, SoundEntry& sound);

    ResourceManager resources_;
    std::shared_ptr<const Config> config_;
    std::map<std::string, Ref<SoundEntry>> sounds_;  // by file name without folder and extension
    float masterVolume_ = 1;
    std::shared_ptr<const ActSound> effect_;  // the last fade that the script ordered
};

}  // namespace ScriptEngine
