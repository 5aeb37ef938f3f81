// The two channels of the app's sound, and how music begins on one.
#pragma once

#include "platform/enum_names.h"

namespace Tacet::TcSoundUtility {

// The names are part of folder names and of stored keys.
enum class SoundType { SE = 0, BGM = 1 };
BOOST_DESCRIBE_ENUM(SoundType, SE, BGM)

struct BGMOption {
    bool isCrossFade = false;  // the old music fades out while the new one fades in
    bool isLoop = false;
    float fadeTime = 0;  // seconds, for each fade; 0: none

    // Once, after a short fade.
    BGMOption& defaultInit() { return *this = {.fadeTime = 0.2f}; }
};

}  // namespace Tacet::TcSoundUtility
