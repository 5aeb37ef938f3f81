// The app's settings for how stories look and run. Each reader screen changes the settings that it needs:
//
//     Site::TextBoxConfig::Instance() = {.WaitAutoLow = 300, .WaitSkip = 0.1f};
#pragma once

#include "platform/run_state.h"
#include "platform/scene/geometry.h"
#include "story/model/settings.h"

namespace ScriptEngine {

// Whether the stage fills the screen's width, its height or both.
enum class DisplayFitCode { NONE, WIDTH, HEIGHT, WIDTH_HEIGHT };
BOOST_DESCRIBE_ENUM(DisplayFitCode, NONE, WIDTH, HEIGHT, WIDTH_HEIGHT)

namespace Site {  // the app that uses the engine

// How the stage fits the screen.
struct DisplayConfig {
    enum class OrientationType { ANY, HORIZONTAL, VERTICAL };
    OrientationType Orientation = OrientationType::VERTICAL;  // set by the reader screens, but not used
    DisplayFitCode DisplayFit = DisplayFitCode::HEIGHT;
    Rect BasicSize{0, 0, 480, 854};  // size of the stage in layout units

    static DisplayConfig& Instance();
};

// For the text box. Fields that begin with Wait are the pauses after a text, one for each TextSpeed that
// isn't manual. They are measured in letters: the time that typing this many letters takes.
struct TextBoxConfig {
    Color TextColor = kWhite;
    Vec3 Position{-200, 180, 0};  // not used
    float WaitAutoLow = 200;      // pause after a text at AUTO_LOW, in letters
    float WaitAutoNormal = 100;   // pause after a text at AUTO_NORMAL, in letters
    float WaitAutoHigh = 20;      // pause after a text at AUTO_HIGH, in letters
    float WaitSkip = 10;          // pause after a text at SKIP, in letters
    float WaitBack = 200;         // pause after a text at AUTO_BACK, in letters

    static TextBoxConfig& Instance();
};

// For the views that show questions (selectors).
struct SelectorConfig {
    Color TextColor = kWhite;
    SelectorStyleType Style = SelectorStyleType::WITH_CONFIRM;  // for questions whose script names no style
    float ChoiceHeight = 70;    // from one choice to the next, in layout units
    float SlideInDuration = 1;  // seconds
    float SelectorLife = 1.5f;  // seconds until the chosen answer has disappeared

    static SelectorConfig& Instance();
};

// For the dialog that lists the texts that were read.
struct HistoryConfig {
    Color TextColor = kWhite;

    static HistoryConfig& Instance();
};

// For the engine's error dialog.
struct ErrorConfig {
    Color TextColor = kWhite;

    static ErrorConfig& Instance();
};

enum class Language { JAPANESE, ENGLISH };  // for the engine's own messages

// For the engine's pictures and messages.
struct SystemConfig {
    int TextureAliveCount = 12;  // how many steps a picture is kept after its last use
    Site::Language Language = Site::Language::JAPANESE;

    static SystemConfig& Instance();
};

// Durations of the screen transitions, in seconds.
struct EffectConfig {
    float ShutterSpan = 0.6f;  // seconds for SHUTTER_IN and SHUTTER_OUT
    float FadeSpan = 1;        // seconds for FADE_IN, FADE_OUT, WHITE_IN and WHITE_OUT
    float WinkSpan = 2;        // seconds for WINK_IN and WINK_OUT: eyelids open or close
    float WinkSlowlySpan = 4;  // seconds for WINK_IN_SLOWLY: eyelids blink, then open

    static EffectConfig& Instance();
};

// For the code that plays a story.
struct PlayerConfig {
    // Whether the steps that were read are remembered until the app ends, even after leaving the story.
    bool IsHistorySavingOnMemory = false;

    static PlayerConfig& Instance();
};

// For each type of particles: its size, and the numbers that words in scripts, such as MUCH or SLOW, mean for
// it.
using ParticlePresets = std::map<ParticleType, IParticleEffect>;
ParticlePresets& GetParticlePresets();

// The settings for reading a story's file.
StorySettings SettingsForReading(bool colorTags);

}  // namespace Site
}  // namespace ScriptEngine
