// The engine's own sounds: going on, going back, choosing.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/sound/audio_source.h"

namespace ScriptEngine {

class Config;
class PlaySetting;

class AudioEffectPlayer : public Component, public SceneSingleton<AudioEffectPlayer> {
public:
    static constexpr char GO_NAME[] = "se_01_go";
    static constexpr char BACK_NAME[] = "se_02_back";
    static constexpr char SELECT_NAME[] = "se_03_select";

    void SetConfig(std::shared_ptr<const Config> config) { _Config = std::move(config); }
    void SetPlaySetting(std::shared_ptr<const PlaySetting> setting) { _Setting = std::move(setting); }
    bool EnableBgm() const;

    void PlayOnGo() { Play(_ClipGo); }
    void PlayOnBack() { Play(_ClipBack); }
    void PlayOnSelect() { Play(_ClipSelect); }

protected:
    void OnStart() override;

private:
    void Play(const std::shared_ptr<AudioClip>& clip);

    std::shared_ptr<AudioClip> _ClipGo, _ClipBack, _ClipSelect;
    std::shared_ptr<const Config> _Config;
    std::shared_ptr<const PlaySetting> _Setting;
};

}  // namespace ScriptEngine
