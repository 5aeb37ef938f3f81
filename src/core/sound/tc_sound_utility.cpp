/*
 * Routes each sound request first to the override handlers and, if there are none, to the manager.
 * Requests to play or to change volume or mute create the manager when needed. Volume and mute
 * live in the preferences, which the players read back through GetVolume() and GetMute().
 */
#include "core/sound/tc_sound_utility.h"

#include <boost/algorithm/string.hpp>

#include "core/net/tc_app_config.h"
#include "core/net/tc_config.h"
#include "core/sound/tc_sound_manager.h"
#include "platform/files/preferences.h"
#include "platform/scene/object.h"

namespace Tacet::TcSoundUtility {

namespace {

std::string VolumeKey(SoundType type) {
    return fmt::format("{}{}", Core::TcConfig::F_PREF_KEY_SOUND_VOLUME, EnumName(type));
}
std::string MuteKey(SoundType type) {
    return fmt::format("{}{}", Core::TcConfig::B_PREF_KEY_SOUND_MUTE, EnumName(type));
}

}  // namespace

void StartUp() {
    if (*manager) return;
    manager = Object::Create("Tacet.Core.TcSoundManager")->Add<Core::TcSoundManager>();
    (*manager)->Initialize();
}

void Play(const std::string& fileName, SoundType type, BGMOption option) {
    // For handlers that return void, the call yields true as soon as one is registered, which
    // skips the app's own playback.
    if ((*OnPlay)(fileName, type)) return;
    StartUp();
    (*manager)->SetSound(fileName, type, option);
}

void Play(std::shared_ptr<AudioClip> audioClip, SoundType type, BGMOption option) {
    if ((*OnPlayAudioClip)(audioClip, type)) return;
    StartUp();
    (*manager)->SetSound(std::move(audioClip), type, option);
}

void Stop(SoundType type, float fadeTime) {
    if ((*OnStop)(type)) return;
    // Without a manager nothing is playing, so none is created just to stop.
    if (*manager) (*manager)->Stop(type, fadeTime);
}

void SetVolume(SoundType type, float volume) {
    if ((*OnSetVolume)(type, volume)) return;
    StartUp();
    (*manager)->SetVolume(type, volume);
    // Also needed during this run: the next sound takes its volume from GetVolume(), not from the
    // player.
    Preferences::Set(VolumeKey(type), volume);
}

float GetVolume(SoundType type) {
    // Tests whether a handler answered, not its answer, so a volume of 0 counts.
    if (const std::optional<float> volume = (*OnGetVolume)(type)) return *volume;
    return Preferences::GetFloat(VolumeKey(type), TcAppConfig::DEFAULT_VOLUME);
}

void SetMute(SoundType type, bool mute) {
    if ((*OnSetMute)(type, mute)) return;
    StartUp();
    (*manager)->SetMute(type, mute);
    Preferences::Set(MuteKey(type), mute ? "True" : "False");
}

bool GetMute(SoundType type) {
    if (const std::optional<bool> mute = (*OnGetMute)(type)) return *mute;
    const std::string stored = boost::trim_copy(Preferences::GetText(MuteKey(type)));
    // Accepts any case, such as "true". Any other text means not muted.
    return boost::iequals(stored, "True");
}

void UnloadSoundClips(bool isAll) {
    if ((*OnUnloadSoundClips)(isAll)) return;
    if (*manager) (*manager)->UnloadSoundClips(isAll);
}

}  // namespace Tacet::TcSoundUtility
