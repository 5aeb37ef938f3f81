// The app's music and sound effects: every screen plays, stops and sets them here.
#pragma once

#include "core/sound/replacement.h"
#include "core/sound/sound_type.h"
#include "platform/run_state.h"
#include "platform/scene/entity.h"
#include "platform/sound/audio_clip.h"

namespace Tacet::Core {
class TcSoundManager;
}

namespace Tacet::TcSoundUtility {

// The file is looked for among the downloaded sounds ("x.mp3", "MyRoom/x.mp3"), then among the app's own.
// Music that sounds already goes on undisturbed; without an option it plays once, after a short fade.
void Play(const std::string& fileName, SoundType type, BGMOption option = BGMOption().defaultInit());
void Play(std::shared_ptr<AudioClip> audioClip, SoundType type, BGMOption option = BGMOption().defaultInit());
void Stop(SoundType type, float fadeTime);

// Both are kept for the next start of the app.
void SetVolume(SoundType type, float volume);
float GetVolume(SoundType type);
void SetMute(SoundType type, bool mute);
bool GetMute(SoundType type);

// Frees the clips that were loaded: all, or those that aren't the last one asked for on their channel.
void UnloadSoundClips(bool isAll);

// Creates the manager where there is none yet.
void StartUp();
inline RunState<Ref<Core::TcSoundManager>> manager;

// What a host does in place of the functions above.
inline RunState<Replacement<void(std::string fileName, SoundType)>> OnPlay;
inline RunState<Replacement<void(std::shared_ptr<AudioClip>, SoundType)>> OnPlayAudioClip;
inline RunState<Replacement<void(SoundType)>> OnStop;
inline RunState<Replacement<void(SoundType, float volume)>> OnSetVolume;
inline RunState<Replacement<float(SoundType)>> OnGetVolume;
inline RunState<Replacement<void(SoundType, bool mute)>> OnSetMute;
inline RunState<Replacement<bool(SoundType)>> OnGetMute;
inline RunState<Replacement<void(bool isAll)>> OnUnloadSoundClips;

}  // namespace Tacet::TcSoundUtility
