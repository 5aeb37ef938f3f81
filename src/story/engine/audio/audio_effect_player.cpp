/*
 * Plays the selection sound, loaded once on creation, with the volume from the play settings,
 * provided that the story's configuration turns sounds on.
 */
#include "story/engine/audio/audio_effect_player.h"

#include "core/sound/built_in_sounds.h"
#include "story/engine/site/config.h"
#include "story/engine/site/play_setting.h"

namespace ScriptEngine {

void AudioEffectPlayer::OnCreate() { clipSelect_ = BuiltInSounds::Load(SELECT_NAME); }

// False until SetConfig() has supplied a configuration, so PlayOnSelect() stays silent before
// that.
bool AudioEffectPlayer::EnableBgm() const { return config_ && config_->EnableBgm == Config::Tribool::TRUE; }

void AudioEffectPlayer::SetPlaySetting(const PlaySetting& setting) { volume_ = setting.SeVolume; }

void AudioEffectPlayer::PlayOnSelect() const {
    if (!EnableBgm()) return;
    auto* audio = GetOrAdd<AudioSource>();
    audio->SetClip(clipSelect_);
    audio->SetVolume(volume_);
    audio->Play();
}

}  // namespace ScriptEngine
