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

struct DisplayConfig {
    enum class OrientationType { ANY, HORIZONTAL, VERTICAL };
    OrientationType Orientation = OrientationType::VERTICAL;  // set by the reader screens, but not used
    DisplayFitCode DisplayFit = DisplayFitCode::HEIGHT;
    Rect BasicSize{0, 0, 480, 854};  // size of the stage in layout units

    static DisplayConfig& Instance();
};

// Fields that begin with Wait are the pauses after a text, one for each TextSpeed that isn't manual. They are
// measured in letters: the time that typing this many letters takes.
struct TextBoxConfig {
    Color TextColor = kWhite;
    Vec3 Position{-200, 180, 0};  // not used
    float WaitAutoLow = 200;
    float WaitAutoNormal = 100;
    float WaitAutoHigh = 20;
    float WaitSkip = 10;
    float WaitBack = 200;

    static TextBoxConfig& Instance();
};

struct SelectorConfig {
    Color TextColor = kWhite;
    SelectorStyleType Style = SelectorStyleType::WITH_CONFIRM;  // for questions whose script names no style
    float ChoiceHeight = 70;    // from one choice to the next, in layout units
    float SlideInDuration = 1;  // seconds
    float SelectorLife = 1.5f;  // seconds until the chosen answer has disappeared

    static SelectorConfig& Instance();
};

struct HistoryConfig {
    Color TextColor = kWhite;

    static HistoryConfig& Instance();
};

struct ErrorConfig {
    Color TextColor = kWhite;

    static ErrorConfig& Instance();
};

enum class Language { JAPANESE, ENGLISH };  // for the engine's own messages

struct SystemConfig {
    int TextureAliveCount = 12;  // how many steps a picture is kept after its last use
    Site::Language Language = Site::Language::JAPANESE;

    static SystemConfig& Instance();
};

// Durations of the screen transitions, in seconds.
struct EffectConfig {
    float ShutterSpan = 0.6f;
    float FadeSpan = 1;
    float WinkSpan = 2;
    float WinkSlowlySpan = 4;

    static EffectConfig& Instance();
};

struct PlayerConfig {
    // Whether the steps that were read are remembered until the app ends, even after leaving the story.
    bool IsHistorySavingOnMemory = false;

    static PlayerConfig& Instance();
};

using ParticlePresets = std::map<ParticleType, IParticleEffect>;
ParticlePresets& GetParticlePresets();

StorySettings SettingsForReading(bool colorTags);

}  // namespace Site
}  // namespace ScriptEngine
