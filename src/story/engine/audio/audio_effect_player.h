// The engine's own sounds: going on, going back, choosing.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/sound/audio_source.h"

namespace ScriptEngine {

class Config;
class PlaySetting;

class AudioEffectPlayer : public Component, public SceneSingleton<AudioEffectPlayer> {
public:
    static constexpr std::string_view GO_NAME = "se_01_go";
    static constexpr std::string_view BACK_NAME = "se_02_back";
    static constexpr std::string_view SELECT_NAME = "se_03_select";

    void SetConfig(std::shared_ptr<const Config> config) { Config_ = std::move(config); }
    void SetPlaySetting(const PlaySetting& setting);
    bool EnableBgm() const;

    void PlayOnGo() const { Play(ClipGo_); }
    void PlayOnBack() const { Play(ClipBack_); }
    void PlayOnSelect() const { Play(ClipSelect_); }

protected:
    void OnCreate() override;

private:
    void Play(const std::shared_ptr<AudioClip>& clip) const;

    std::shared_ptr<AudioClip> ClipGo_, ClipBack_, ClipSelect_;
    std::shared_ptr<const Config> Config_;
    float volume_ = 1;
};

}  // namespace ScriptEngine
