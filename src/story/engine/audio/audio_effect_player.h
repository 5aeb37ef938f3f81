// Plays the engine's own sound effect: the sound for choosing an answer.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/sound/audio_source.h"

namespace ScriptEngine {

class Config;
class PlaySetting;

class AudioEffectPlayer : public Component, public SceneSingleton<AudioEffectPlayer> {
public:
    static constexpr std::string_view SELECT_NAME = "se_03_select";  // sound for choosing an answer

    void SetConfig(std::shared_ptr<const Config> config) { config_ = std::move(config); }
    void SetPlaySetting(const PlaySetting& setting);  // sets the volume for sound effects
    bool EnableBgm() const;                           // whether stories have sounds; doesn't turn them on

    void PlayOnSelect() const;  // plays the sound for choosing an answer

protected:
    void OnCreate() override;

private:
    std::shared_ptr<AudioClip> clipSelect_;  // the sound for choosing an answer
    std::shared_ptr<const Config> config_;
    float volume_ = 1;  // volume of sound effects, 0 to 1
};

}  // namespace ScriptEngine
