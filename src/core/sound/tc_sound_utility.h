// Plays the app's music and sound effects.
#pragma once

#include "core/sound/override_handlers.h"
#include "core/sound/sound_type.h"
#include "platform/run_state.h"
#include "platform/scene/entity.h"
#include "platform/sound/audio_clip.h"

namespace Tacet::Core {
class TcSoundManager;
}

namespace Tacet::TcSoundUtility {

// Searches for the file among the downloaded sounds ("x.mp3", "MyRoom/x.mp3"), then among the app's own. If
// the same music is already playing, it continues. By default, music plays once, with a short fade.
void Play(const std::string& fileName, SoundType type, BGMOption option = BGMOption().defaultInit());
void Play(std::shared_ptr<AudioClip> audioClip, SoundType type, BGMOption option = BGMOption().defaultInit());
void Stop(SoundType type, float fadeTime);

// Volume and mute are stored for the next start of the app.
void SetVolume(SoundType type, float volume);
float GetVolume(SoundType type);
void SetMute(SoundType type, bool mute);
bool GetMute(SoundType type);

// Frees the loaded sounds: all, or all except the last requested one of each type.
void UnloadSoundClips(bool isAll);

// Creates the manager if necessary.
void StartUp();
inline RunState<Ref<Core::TcSoundManager>> manager;  // null until StartUp()

// Handlers that replace the functions above.
inline RunState<OverrideHandlers<void(std::string fileName, SoundType)>> OnPlay;
inline RunState<OverrideHandlers<void(std::shared_ptr<AudioClip>, SoundType)>> OnPlayAudioClip;
inline RunState<OverrideHandlers<void(SoundType)>> OnStop;
inline RunState<OverrideHandlers<void(SoundType, float volume)>> OnSetVolume;
inline RunState<OverrideHandlers<float(SoundType)>> OnGetVolume;
inline RunState<OverrideHandlers<void(SoundType, bool mute)>> OnSetMute;
inline RunState<OverrideHandlers<bool(SoundType)>> OnGetMute;
inline RunState<OverrideHandlers<void(bool isAll)>> OnUnloadSoundClips;

}  // namespace Tacet::TcSoundUtility
