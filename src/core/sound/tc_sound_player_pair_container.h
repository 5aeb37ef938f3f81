// Two players for one type of sound, so that one piece of music can fade out while the next fades in.
#pragma once

#include "core/sound/tc_sound_player.h"

namespace Tacet::Core {

class TcSoundPlayerPairContainer {
public:
    enum class PAIR { FIRST = 0, SECOND = 1 };
    BOOST_DESCRIBE_NESTED_ENUM(PAIR, FIRST, SECOND)

    void Initialize(Object& parent, TcSoundUtility::SoundType type);
    bool NullCheck() const;  // true if both players exist
    bool IsPlaying() const;

    void Play(std::shared_ptr<const AudioClipInfo> audioClipInfo);
    void Stop(float fadeTime);
    void SetVolume(float volume);
    void SetMute(bool mute);

private:
    std::map<PAIR, Ref<TcSoundPlayer>> container_;
    PAIR main_ = PAIR::FIRST;  // plays the latest sound
};

}  // namespace Tacet::Core
