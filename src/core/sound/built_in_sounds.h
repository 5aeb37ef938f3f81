// The sounds that come with the app.
#pragma once

#include "platform/sound/audio_clip.h"

namespace BuiltInSounds {

// By a name like "Audio/BGM/warm", "Audio/SE/cup" or, as stories say it, "warm". It may still load. Nothing
// where there is none.
std::shared_ptr<AudioClip> Load(std::string_view name);

}  // namespace BuiltInSounds
