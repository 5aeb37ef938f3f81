// What the app decides about stories while they are read and written.
#pragma once

#include "story/model/units/enumerations.h"

namespace ScriptEngine {

// The numbers behind the words for a kind of particles.
struct IParticleEffect {
    float Size = 0;
    float VolumeLittle = 0;
    float VolumeNormal = 0;
    float VolumeMuch = 0;
    float SpeedSlow = 0;
    float SpeedNormal = 0;
    float SpeedFast = 0;
};

struct StorySettings {
    // Of selectors that name no style.
    SelectorStyleType selectorStyle = SelectorStyleType::WITH_CONFIRM;

    // Turns the colour tags of texts into acts. English texts keep their tags.
    bool colorTags = true;

    // How long the screen transitions take, in seconds.
    float shutterSpan = 0.6f;
    float fadeSpan = 1;
    float winkSpan = 2;
    float winkSlowlySpan = 4;

    std::map<ParticleType, IParticleEffect> particles{
        {ParticleType::DROP, {0.1f, 5, 15, 30, 0.01f, 0.05f, 0.1f}},
        {ParticleType::SMOKE, {30, 5, 15, 30, -0.1f, -0.3f, -0.5f}},
        {ParticleType::RAIN, {0.3f, 30, 60, 90, 0.2f, 0.5f, 1}},
        {ParticleType::FIRE, {4, 10, 30, 50, -0.1f, -0.2f, -0.3f}},
        {ParticleType::SPARK, {0.05f, 20, 50, 100, -0.05f, -0.1f, -0.2f}},
    };

    // Shared by all that write or read enciphered packages. None: they can't be written or read.
    std::string cipherSeed;
};

}  // namespace ScriptEngine
