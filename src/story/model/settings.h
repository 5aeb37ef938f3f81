// The app's settings for reading and writing stories.
#pragma once

#include "story/model/units/enumerations.h"

namespace ScriptEngine {

// The values for one type of particles. Scripts choose among them with words such as MUCH or SLOW.
struct IParticleEffect {
    float Size = 0;  // factor for the size of the particles
    // New particles per second.
    float VolumeLittle = 0;
    float VolumeNormal = 0;
    float VolumeMuch = 0;
    // Factors for gravity.
    float SpeedSlow = 0;
    float SpeedNormal = 0;
    float SpeedFast = 0;
};

struct StorySettings {
    // The style of questions whose script names none.
    SelectorStyleType selectorStyle = SelectorStyleType::WITH_CONFIRM;

    // Whether colour tags in texts are converted to ActTextColor units. False for English texts.
    bool colorTags = true;

    // Durations of the screen transitions, in seconds.
    float shutterSpan = 0.6f;
    float fadeSpan = 1;  // also for WHITE_IN and WHITE_OUT
    float winkSpan = 2;
    float winkSlowlySpan = 4;  // WINK_IN_SLOWLY: eyelids blink, then open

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
