// The app's settings for reading and writing stories.
#pragma once

#include "story/model/units/enumerations.h"

namespace ScriptEngine {

// One type of particles: its size, and the numbers that words in scripts, such as MUCH or SLOW, mean for it.
struct IParticleEffect {
    float Size = 0;          // factor for the size of the particles
    float VolumeLittle = 0;  // new particles per second for LITTLE
    float VolumeNormal = 0;  // new particles per second for NORMAL
    float VolumeMuch = 0;    // new particles per second for MUCH
    float SpeedSlow = 0;     // gravity factor for SLOW
    float SpeedNormal = 0;   // gravity factor for NORMAL
    float SpeedFast = 0;     // gravity factor for FAST
};

struct StorySettings {
    // The style of questions whose script names none.
    SelectorStyleType selectorStyle = SelectorStyleType::WITH_CONFIRM;

    // Whether colour tags in texts are converted to ActTextColor units. False for English texts.
    bool colorTags = true;

    // Durations of the screen transitions, in seconds.
    float shutterSpan = 0.6f;  // SHUTTER_IN, SHUTTER_OUT
    float fadeSpan = 1;        // FADE_IN, FADE_OUT, WHITE_IN, WHITE_OUT
    float winkSpan = 2;        // WINK_IN, WINK_OUT: eyelids open or close
    float winkSlowlySpan = 4;  // WINK_IN_SLOWLY: the stage opens like an eye that blinks

    // The values for each type of particles.
    std::map<ParticleType, IParticleEffect> particles{
        {ParticleType::DROP, {0.1f, 5, 15, 30, 0.01f, 0.05f, 0.1f}},
        {ParticleType::SMOKE, {30, 5, 15, 30, -0.1f, -0.3f, -0.5f}},
        {ParticleType::RAIN, {0.3f, 30, 60, 90, 0.2f, 0.5f, 1}},
        {ParticleType::FIRE, {4, 10, 30, 50, -0.1f, -0.2f, -0.3f}},
        {ParticleType::SPARK, {0.05f, 20, 50, 100, -0.05f, -0.1f, -0.2f}},
    };

    // The secret for encrypted packages. If it is empty, they can't be read or written.
    std::string cipherSeed;
};

}  // namespace ScriptEngine
