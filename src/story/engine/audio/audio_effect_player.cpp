#include "story/engine/audio/audio_effect_player.h"

#include "core/sound/built_in_sounds.h"
#include "story/engine/site/config.h"
#include "story/engine/site/play_setting.h"

namespace ScriptEngine {

void AudioEffectPlayer::OnCreate() { ClipSelect_ = BuiltInSounds::Load(SELECT_NAME); }

bool AudioEffectPlayer::EnableBgm() const { return Config_ && Config_->EnableBgm == Config::Tribool::TRUE; }

void AudioEffectPlayer::SetPlaySetting(const PlaySetting& setting) { volume_ = setting.SeVolume; }

void AudioEffectPlayer::PlayOnSelect() const {
    if (!EnableBgm()) return;
    auto* audio = GetOrAdd<AudioSource>();
    audio->SetClip(ClipSelect_);
    audio->SetVolume(volume_);
    audio->Play();
}

}  // namespace ScriptEngine
