// Plays sounds of one type. Music plays one piece after the other, with fades; sound effects can overlap.
#pragma once

#include "core/sound/sound_type.h"
#include "platform/sound/audio_source.h"

namespace Tacet::Core {

// A requested sound, and how to play it.
struct AudioClipInfo {
    std::string resourceName;  // the file name given to Play(), or the clip's name if Play() got a clip
    TcSoundUtility::SoundType type;
    TcSoundUtility::BGMOption option;
    std::shared_ptr<AudioClip> clip;  // null if it can't be loaded
};

class TcSoundPlayer final : public Component {
public:
    void Initialize();
    void PlayAsync(std::shared_ptr<const AudioClipInfo> audioClipInfo);  // returns before the sound starts
    // Cancels a start or stop in progress, and fades out. A time of 0 stops immediately.
    void ForceStop(float fadeTime);
    void SetVolume(float volume);
    void SetMute(bool mute) { source_->SetMute(mute); }
    bool IsPlaying() const { return source_->IsPlaying(); }

    // True while a sound is starting or stopping.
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
    double fadeOutEnd_ = 0;  // end of the fade-out, by Clock::Now(); until then, SetVolume() has no effect
};

}  // namespace Tacet::Core
