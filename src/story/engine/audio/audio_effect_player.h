// Plays the engine's own sound effect: the sound for choosing an answer.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/sound/audio_source.h"

namespace ScriptEngine {

class Config;
class PlaySetting;

class AudioEffectPlayer : public Component, public SceneSingleton<AudioEffectPlayer> {
public:
    static constexpr std::string_view SELECT_NAME = "se_03_select";

    void SetConfig(std::shared_ptr<const Config> config) { config_ = std::move(config); }
    void SetPlaySetting(const PlaySetting& setting);
    bool EnableBgm() const;  // whether stories have sounds; doesn't turn them on

    void PlayOnSelect() const;

protected:
    void OnCreate() override;

private:
    std::shared_ptr<AudioClip> clipSelect_;
    std::shared_ptr<const Config> config_;
    float volume_ = 1;
};

}  // namespace ScriptEngine
