// Makes an object sway around its position. WiggleEffect_2 adds a second wave.
#pragma once

#include "platform/scene/object.h"

class WiggleEffect : public Component {
public:
    // Freq: waves per second. Amp: size of the movement, in units. FreqYRatio: vertical frequency divided by
    // the horizontal one.
    float Freq = 0, Amp = 0, FreqYRatio = 0.2f;
    bool IsRandom = false;  // each object sways at its own speed

protected:
    void OnStart() override;
    void OnUpdate() override;
    virtual float Wiggle(float frequency) const;  // the distance from the middle now, in units

    float TimeFactor = 1;
    float Timer = 0;

private:
    Vec3 position_{0};
};

class WiggleEffect_2 : public WiggleEffect {
public:
    // Octaves: the second wave's frequency divided by the first one's; 2 is an octave higher. AmpMult: the
    // second wave's size divided by the first one's.
    float Octaves = 1, AmpMult = 0.5f;

protected:
    float Wiggle(float frequency) const override;
};
