// Music and voices for the reader's room, from the server onto the device. The events' music lies there, too.
#pragma once

#include "core/sound/sound_type.h"
#include "platform/scene/task.h"

namespace RoomSounds {

// The file of a path on the content server; what follows a "?" isn't part of its name. Empty when it can't be
// had. With `popup` the reader may try again as often as it fails.
Task<std::filesystem::path> Fetch(std::string path, bool popup);

// Goes on until another scene ends it.
Task<> PlayMusic(std::string path, Tacet::TcSoundUtility::BGMOption option);

}  // namespace RoomSounds
