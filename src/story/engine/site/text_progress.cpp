/*
 * Changes the reading speed by arithmetic on the order of TextSpeed, so the three AUTO values have
 * to follow the three MANUAL ones in the same order. The tests on CurrentSpeed choose the case
 * before a shift. The two value functions just read CurrentSpeed and change nothing.
 */
#include "story/engine/site/text_progress.h"

#include "story/engine/site/site_config.h"

namespace ScriptEngine {
namespace {

// The distance in TextSpeed from a manual speed to its automatic counterpart.
constexpr int TO_AUTO = 3;

TextSpeed Shifted(TextSpeed speed, int steps) {
    return static_cast<TextSpeed>(static_cast<int>(speed) + steps);
}

}  // namespace

void TextProgress::ChangeManual2Auto() {
    if (IsManual()) CurrentSpeed = Shifted(CurrentSpeed, TO_AUTO);
}

// Keeps the level of automatic reading: AUTO_HIGH (5) becomes MANUAL_HIGH (2). Skipping and going
// back have no level, so they end at MANUAL_LOW.
void TextProgress::ChangeAuto2Manual() {
    if (IsAutoForward()) {
        CurrentSpeed = Shifted(CurrentSpeed, -TO_AUTO);
    } else if (!IsManual()) {
        CurrentSpeed = TextSpeed::MANUAL_LOW;
    }
}

void TextProgress::ChangeNextAuto() {
    if (!IsAutoForward()) return;
    // One step beyond AUTO_HIGH would be SKIP, so the last speed needs its own case.
    CurrentSpeed = CurrentSpeed == TextSpeed::AUTO_HIGH ? TextSpeed::AUTO_LOW : Shifted(CurrentSpeed, 1);
}

float TextProgress::CurrentSpeedValue() const { return IsSkip() || IsAutoBackward() ? 100 : 75; }

float TextProgress::CurrentWaitValue() const {
    const auto& box = Site::TextBoxConfig::Instance();
    switch (CurrentSpeed) {
        case TextSpeed::AUTO_LOW:
            return box.WaitAutoLow;
        case TextSpeed::AUTO_NORMAL:
            return box.WaitAutoNormal;
        case TextSpeed::AUTO_HIGH:
            return box.WaitAutoHigh;
        case TextSpeed::SKIP:
            return box.WaitSkip;
        case TextSpeed::AUTO_BACK:
            return box.WaitBack;
        default:
            return 5;
    }
}

}  // namespace ScriptEngine
