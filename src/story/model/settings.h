// The app's settings for reading and writing stories.
#pragma once

#include "story/model/units/enumerations.h"

namespace ScriptEngine {

// The values for one type of particles. Scripts choose among them with words such as MUCH or SLOW.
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
    float shutterSpan = 0.6f;  // seconds for SHUTTER_IN and SHUTTER_OUT
    float fadeSpan = 1;        // seconds for FADE_IN, FADE_OUT, WHITE_IN and WHITE_OUT
    float winkSpan = 2;        // seconds for WINK_IN and WINK_OUT: eyelids open or close
    float winkSlowlySpan = 4;  // seconds for WINK_IN_SLOWLY: eyelids blink, then open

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
