// The sounds that come with the app.
#pragma once

#include "platform/sound/audio_clip.h"

namespace BuiltInSounds {

// By a name like "Audio/BGM/title", "Audio/SE/tap" or, as stories say it, "title". Nothing where there is
// none.
std::shared_ptr<AudioClip> Load(std::string_view name);

}  // namespace BuiltInSounds
