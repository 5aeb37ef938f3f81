// Downloads and plays music and voices, for screens outside the stories.
#pragma once

#include "core/sound/sound_type.h"
#include "platform/scene/task.h"
#include "platform/sound/audio_clip.h"

namespace ServerSounds {

// The type of a sound decides in which folder of the cache it is kept, and for how long. Room: music and
// voices of the reader's room. TouchVoice: spoken when the reader touches a picture.
enum class SoundKind { Music, Room, TouchVoice };

// Downloads a sound, unless it is in the cache. `path` is on the content server; anything after a "?" isn't
// part of the file's name. Returns null if the sound can't be loaded or played.
Task<std::shared_ptr<AudioClip>> Load(std::string path, SoundKind kind);

// Plays music until another scene stops it. If the download fails, the reader can retry; returns false when
// they give up.
Task<bool> PlayMusic(std::string path, SoundKind kind, Tacet::TcSoundUtility::BGMOption option);
Task<> PlayRoomMusic(std::string path, Tacet::TcSoundUtility::BGMOption option);

}  // namespace ServerSounds
