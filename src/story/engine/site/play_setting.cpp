/*
 * Copies the reader's options between a PlaySetting and the device's preferences, with one key for
 * each option. Load and Save must agree on keys and formats: switches are 1 or 0, and the play
 * mode is its enum number.
 */
#include "story/engine/site/play_setting.h"

#include "platform/files/preferences.h"

namespace ScriptEngine {
namespace {

// If a key is renamed, values saved under the old one are no longer found, and Load returns the
// fallback.
constexpr std::string_view BACK_BOARD_COLOR_KEY = "back_board_color";
constexpr std::string_view ENABLE_VIBRATE_KEY = "enable_vibrate";
constexpr std::string_view BGM_VOLUME = "bgm_volume";
constexpr std::string_view SE_VOLUME = "se_volume";
constexpr std::string_view VOICE_VOLUME = "voice_volume";
constexpr std::string_view PLAY_MODE_KEY = "play_mode";
constexpr std::string_view BGM_ON_OFF_KEY = "bgm_on_off";

}  // namespace

std::shared_ptr<PlaySetting> PlaySetting::Load() {
    auto setting = std::make_shared<PlaySetting>();
    // Only alpha is replaced, so red, green and blue keep the field's default of 1.
    setting->BackBoardColor.alpha =
        Preferences::GetFloat(BACK_BOARD_COLOR_KEY, setting->BackBoardColor.alpha);
    // The fallback is 1, although the field itself starts as false, so a new PlaySetting and a
    // loaded one can differ.
    setting->EnableVibrate = Preferences::GetInt(ENABLE_VIBRATE_KEY, 1) == 1;
    setting->BgmVolume = Preferences::GetFloat(BGM_VOLUME, setting->BgmVolume);
    setting->SeVolume = Preferences::GetFloat(SE_VOLUME, setting->SeVolume);
    setting->VoiceVolume = Preferences::GetFloat(VOICE_VOLUME, setting->VoiceVolume);
    // Saved numbers are the enum's values, so normal must stay 1 and novel 2.
    setting->PlayMode =
        static_cast<E_PlayMode>(Preferences::GetInt(PLAY_MODE_KEY, static_cast<int>(E_PlayMode::normal)));
    setting->BgmOnOFf = Preferences::GetInt(BGM_ON_OFF_KEY, 1) == 1;
    return setting;
}

void PlaySetting::Save() const {
    Preferences::Set(BACK_BOARD_COLOR_KEY, BackBoardColor.alpha);
    Preferences::Set(ENABLE_VIBRATE_KEY, EnableVibrate ? 1 : 0);
    Preferences::Set(BGM_VOLUME, BgmVolume);
    Preferences::Set(SE_VOLUME, SeVolume);
    Preferences::Set(VOICE_VOLUME, VoiceVolume);
    Preferences::Set(PLAY_MODE_KEY, static_cast<int>(PlayMode));
    Preferences::Set(BGM_ON_OFF_KEY, BgmOnOFf ? 1 : 0);
}

}  // namespace ScriptEngine
