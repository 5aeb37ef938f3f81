// One channel of a story's sounds: its music, its effects or its voices.
#pragma once

#include "story/engine/audio/sound_entry.h"
#include "story/engine/resources/resource_manager.h"
#include "story/model/units/acts.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

class Config;

class AudioPlayer : public Component {
public:
    // A sound that plays already goes on; null silences the channel. Nothing sounds unless the configuration
    // has its music on.
    void Play(const std::shared_ptr<ArticleSound>& sound);
    // Ends all sounds but one. They ring on for that many seconds, also where the story's scene is left.
    void Unload(SoundEntry* spared = nullptr, float seconds = RINGS_ON);

    void SetMasterVolume(float volume);
    float MasterVolume() const { return masterVolume_; }
    // From here on sounds come from its folder, where they aren't the app's own.
    void SetConfig(std::shared_ptr<const Config> config);

    float SecIn = 2, SecOut = 2;  // how long fades take, in seconds
    bool IsLoop = false;          // of the sounds that are loaded from now on

protected:
    void OnDisable() override { Unload(nullptr, SecOut); }

private:
    static constexpr float RINGS_ON = 0.2f;  // seconds: it is over at once, and yet isn't torn off

    SoundEntry& Load(const std::string& fileName);
    void Apply(SoundEffectType effect, SoundEntry& sound);

    ResourceManager resources_;
    std::shared_ptr<const Config> config_;
    std::map<std::string, Ref<SoundEntry>> sounds_;  // by file name, without folder and ending
    float masterVolume_ = 1;
    std::shared_ptr<const ActSound> effect_;  // the one applied last
};

}  // namespace ScriptEngine
