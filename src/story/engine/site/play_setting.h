// The reader's options for stories, saved on the device.
#pragma once

#include "platform/scene/geometry.h"

namespace ScriptEngine {

class PlaySetting {
public:
    enum class E_PlayMode { normal = 1, novel = 2 };  // novel: texts are a scrolling list, without the stage

    Color BackBoardColor{1, 1, 1, 0.5f};  // colour of the text box; only its alpha is saved
    bool EnableVibrate = false;
    float BgmVolume = 0.5f;  // music, 0 to 1
    float SeVolume = 0.5f;   // sound effects, 0 to 1
    float VoiceVolume = 0.5f;
    E_PlayMode PlayMode = E_PlayMode::normal;
    bool BgmOnOFf = true;  // whether novels have music

    // Novels have no volume setting for music, only on and off.
    float MusicVolume() const { return PlayMode == E_PlayMode::novel ? (BgmOnOFf ? 1.0f : 0.0f) : BgmVolume; }

    // Loads the saved options. If there are none, vibration is on.
    static std::shared_ptr<PlaySetting> Load();
    void Save() const;
    std::shared_ptr<PlaySetting> Clone() const { return std::make_shared<PlaySetting>(*this); }
};

}  // namespace ScriptEngine
