// Loads the sounds that come with the app.
#pragma once

#include "platform/sound/audio_clip.h"

namespace BuiltInSounds {

// Loads a sound by its name, such as "Audio/BGM/warm", "Audio/SE/cup" or, in stories, "warm". Returns before
// the sound is loaded. Null if there is no such sound.
std::shared_ptr<AudioClip> Load(std::string_view name);

}  // namespace BuiltInSounds
