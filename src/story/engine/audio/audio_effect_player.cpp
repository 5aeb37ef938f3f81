#include "story/engine/audio/audio_effect_player.h"

#include "core/sound/built_in_sounds.h"
#include "story/engine/site/config.h"
#include "story/engine/site/play_setting.h"

namespace ScriptEngine {

void AudioEffectPlayer::OnCreate() {
    ClipGo_ = BuiltInSounds::Load(GO_NAME);
    ClipBack_ = BuiltInSounds::Load(BACK_NAME);
    ClipSelect_ = BuiltInSounds::Load(SELECT_NAME);
}

bool AudioEffectPlayer::EnableBgm() const { return Config_ && Config_->EnableBgm == Config::Tribool::TRUE; }

void AudioEffectPlayer::SetPlaySetting(const PlaySetting& setting) { volume_ = setting.SeVolume; }

void AudioEffectPlayer::Play(const std::shared_ptr<AudioClip>& clip) const {
    if (!EnableBgm()) return;
    auto* audio = GetOrAdd<AudioSource>();
    audio->SetClip(clip);
    audio->SetVolume(volume_);
    audio->Play();
}

}  // namespace ScriptEngine
