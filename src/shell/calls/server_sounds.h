// Music and voices from the server onto the device, for screens outside the stories.
#pragma once

#include "core/sound/sound_type.h"
#include "platform/scene/task.h"
#include "platform/sound/audio_clip.h"

namespace ServerSounds {

// Where a sound stays. That of the room goes after some time.
enum class Place { Music, Room, TouchVoice };

// By its path on the content server; what follows a "?" isn't part of its name. Null when it can't be had or
// played.
Task<std::shared_ptr<AudioClip>> Load(std::string path, Place place);

// It goes on until another scene ends it. The reader may try again as often as it can't be had: false when
// they have given up.
Task<bool> PlayMusic(std::string path, Place place, Tacet::TcSoundUtility::BGMOption option);
// The same with that of the room, where nobody waits for it.
Task<> PlayRoomMusic(std::string path, Tacet::TcSoundUtility::BGMOption option);

}  // namespace ServerSounds
