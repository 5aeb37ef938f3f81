// Plays one channel's sounds one after the other, with fades between pieces of music.
#pragma once

#include "core/sound/sound_type.h"
#include "platform/sound/audio_source.h"

namespace Tacet::Core {

// A clip that was asked for, and how.
struct AudioClipInfo {
    std::string resourceName;
    TcSoundUtility::SoundType type;
    TcSoundUtility::BGMOption option;
    std::shared_ptr<AudioClip> clip;  // none where nothing could be loaded
};

class TcSoundPlayer final : public Component {
public:
    void Initialize();
    void PlayAsync(std::shared_ptr<const AudioClipInfo> audioClipInfo);
    // Breaks off whatever it is about to do, and stops; at once where the time is 0.
    void ForceStop(float fadeTime);
    void SetVolume(float volume);
    void SetMute(bool mute) { source_->SetMute(mute); }
    bool IsPlaying() const { return source_->IsPlaying(); }

    // Whether a sound is beginning or ending.
    bool IsFading() const { return play_.IsRunning() || stop_.IsRunning(); }

private:
    static constexpr char COROUTINE_NAME_PLAY[] = "Play";
    static constexpr char COROUTINE_NAME_STOP[] = "Stop";

    Task<> Play(std::shared_ptr<const AudioClipInfo> info);
    Task<> PlayMusic(std::shared_ptr<const AudioClipInfo> info);
    void PlayEffect(const AudioClipInfo& info);
    Task<> Stop(float fadeTime);
    Task<> FadeOut(float seconds);
    Task<> FadeTo(float volume, float seconds);

    Ref<AudioSource> source_;
    TaskHandle play_, stop_;
    double fadeOutEnd_ = 0;  // on the app's clock; until then, changes of the volume are ignored
};

}  // namespace Tacet::Core
