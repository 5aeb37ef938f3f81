// How the reader moves through the texts: by taps, automatically, skipping or backwards.
#pragma once

namespace ScriptEngine {

// How the story continues after a text. MANUAL: when the reader taps. AUTO: after a pause, which is longest
// for AUTO_LOW. A manual speed only decides with which AUTO speed automatic reading starts.
enum class TextSpeed {
    MANUAL_LOW,
    MANUAL_NORMAL,
    MANUAL_HIGH,
    AUTO_LOW,
    AUTO_NORMAL,
    AUTO_HIGH,
    SKIP,       // shows each text only for a moment
    AUTO_BACK,  // goes back through the story
};

class TextProgress {
public:
    TextSpeed CurrentSpeed = TextSpeed::MANUAL_LOW;

    bool IsManual() const { return CurrentSpeed <= TextSpeed::MANUAL_HIGH; }
    bool IsAutoForward() const { return !IsManual() && CurrentSpeed <= TextSpeed::AUTO_HIGH; }
    bool IsSkip() const { return CurrentSpeed == TextSpeed::SKIP; }
    bool IsAutoBackward() const { return CurrentSpeed == TextSpeed::AUTO_BACK; }

    void ChangeManual2Auto();
    void ChangeAuto2Manual();
    void ChangeNextAuto();  // next automatic speed: low, normal, high, and low again
    void Change2Back() { CurrentSpeed = TextSpeed::AUTO_BACK; }

    float CurrentSpeedValue() const;  // characters per second
    float CurrentWaitValue() const;   // the pause after a text: the time for typing this many letters

    std::shared_ptr<TextProgress> Clone() const { return std::make_shared<TextProgress>(*this); }
};

}  // namespace ScriptEngine
