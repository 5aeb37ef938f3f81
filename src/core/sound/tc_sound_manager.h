// Loads and plays the sounds that TcSoundUtility requests. It exists until the app ends.
#pragma once

#include "core/sound/tc_sound_player_pair_container.h"

namespace Tacet::Core {

class TcSoundManager final : public Component {
public:
    using SoundType = TcSoundUtility::SoundType;
    using BGMOption = TcSoundUtility::BGMOption;

    void Initialize();
    // These play a sound, see TcSoundUtility::Play().
    void SetSound(std::string fileName, SoundType type, BGMOption option);
    void SetSound(std::shared_ptr<AudioClip> audioClip, SoundType type, BGMOption option);
    void Stop(SoundType type, float fadeTime);
    void SetVolume(SoundType type, float volume) { soundPlayerContainer_[type].SetVolume(volume); }
    void SetMute(SoundType type, bool mute) { soundPlayerContainer_[type].SetMute(mute); }
    void UnloadSoundClips(bool isAll);

private:
    Task<> Play(std::string name, SoundType type, BGMOption option, std::shared_ptr<AudioClip> clip);
    Task<std::shared_ptr<AudioClipInfo>> Register(std::string name, SoundType type, BGMOption option,
                                                  std::shared_ptr<AudioClip> clip);
    static Task<std::shared_ptr<AudioClip>> LoadAudioClip(std::string name, SoundType type);

    std::map<SoundType, TcSoundPlayerPairContainer> soundPlayerContainer_;
    std::map<SoundType, std::string> playName_;  // name of the last requested sound; empty after Stop()
    std::map<std::string, std::shared_ptr<AudioClipInfo>> audioClipInfos_;
};

}  // namespace Tacet::Core
