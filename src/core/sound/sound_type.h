// The two kinds of sound, and how music starts.
#pragma once

#include "platform/enum_names.h"

namespace Tacet::TcSoundUtility {

// Sound effects and music. The names are part of folder names and stored keys.
enum class SoundType { SE = 0, BGM = 1 };
BOOST_DESCRIBE_ENUM(SoundType, SE, BGM)

struct BGMOption {
    bool isCrossFade = false;
    bool isLoop = false;
    float fadeTime = 0;  // seconds of each fade; 0 for none

    // Sets the options to play the music once, with a short fade.
    BGMOption& defaultInit() { return *this = {.fadeTime = 0.2f}; }
};

}  // namespace Tacet::TcSoundUtility
