// One channel of a story's sounds: its music, its effects or its voices.
#pragma once

#include "platform/sound/audio_source.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

class ActSound;
class Config;
class ResourceManager;
class SoundEntry;

class AudioPlayer : public Component {
public:
    // Goes on with a sound that plays already; null silences the channel. Nothing sounds unless the
    // configuration has its music on.
    void Play(const std::shared_ptr<ArticleSound>& sound);
    // Ends all sounds but one.
    void Unload(const SoundEntry* spared = nullptr);

    float MasterVolume() const { return _MasterVolume; }
    void SetMasterVolume(float volume);
    void SetConfig(std::shared_ptr<const Config> config) { _Config = std::move(config); }
    // Where it looks for sounds. The handler adds places.
    ResourceManager* Resources() const;

    float SecIn = 0, SecOut = 0;  // how long fades take
    bool IsLoop = false;          // the sounds that are loaded from now on

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    SoundEntry* Load(const std::string& fileName);
    void ApplyEffect(SoundEntry& sound, const ActSound& act);

    Ref<ResourceManager> _Resources;
    std::shared_ptr<const Config> _Config;
    std::map<std::string, Ref<SoundEntry>> _Sounds;
    float _MasterVolume = 0;
    std::shared_ptr<const ActSound> _Effect;  // the one applied last
};

}  // namespace ScriptEngine
