// How the app wants its stories to look and run. Each reader screen sets what it wants to have otherwise:
//
//     Site::TextBoxConfig::Instance() = {.WaitAutoLow = 300, .WaitSkip = 0.1f};
#pragma once

#include "platform/run_state.h"
#include "platform/scene/geometry.h"
#include "story/model/settings.h"

namespace ScriptEngine {

// How the stage fits the screen.
enum class DisplayFitCode { NONE, WIDTH, HEIGHT, WIDTH_HEIGHT };
BOOST_DESCRIBE_ENUM(DisplayFitCode, NONE, WIDTH, HEIGHT, WIDTH_HEIGHT)

namespace Site {

struct DisplayConfig {
    enum class OrientationType { ANY, HORIZONTAL, VERTICAL };
    OrientationType Orientation = OrientationType::VERTICAL;
    DisplayFitCode DisplayFit = DisplayFitCode::HEIGHT;
    Rect BasicSize{0, 0, 480, 854};  // of the stage, in its units

    static DisplayConfig& Instance();
};

// Pauses are counted in characters, as the text box types them.
struct TextBoxConfig {
    Color TextColor = kWhite;
    Vec3 Position{-200, 180, 0};
    float WaitAutoLow = 200;
    float WaitAutoNormal = 100;
    float WaitAutoHigh = 20;
    float WaitSkip = 10;
    float WaitBack = 200;

    static TextBoxConfig& Instance();
};

struct SelectorConfig {
    Color TextColor = kWhite;
    SelectorStyleType Style = SelectorStyleType::WITH_CONFIRM;  // of selectors that name none
    float ChoiceHeight = 70;                                    // from one choice to the next
    float SlideInDuration = 1;                                  // seconds
    float SelectorLife = 1.5f;                                  // seconds in which a taken choice vanishes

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

enum class Language { JAPANESE, ENGLISH };  // of the engine's own messages

struct SystemConfig {
    int TextureAliveCount = 12;  // for so many steps a picture is kept after its last use
    Site::Language Language = Site::Language::JAPANESE;

    static SystemConfig& Instance();
};

// How long the screen transitions take, in seconds.
struct EffectConfig {
    float ShutterSpan = 0.6f;
    float FadeSpan = 1;
    float WinkSpan = 2;
    float WinkSlowlySpan = 4;

    static EffectConfig& Instance();
};

struct PlayerConfig {
    // The pieces that were read are remembered while the app runs, beyond the scene of the story.
    bool IsHistorySavingOnMemory = false;

    static PlayerConfig& Instance();
};

using ParticlePresets = std::map<ParticleType, IParticleEffect>;
ParticlePresets& Particles();

// What of this matters when a story is read from its file.
StorySettings ForReading(bool colorTags);

}  // namespace Site
}  // namespace ScriptEngine
