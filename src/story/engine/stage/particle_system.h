// Draws pictures that fall or rise over the stage by the hundred, without end.
#pragma once

#include <random>

#include "platform/ui/widget.h"

namespace ScriptEngine {

// How the particles of a kind look and move. Lengths are in units of the stage, times in seconds.
struct ParticleTemplate {
    float Size;     // of a particle of size 1: its picture's width
    float Speed;    // down at first
    float Gravity;  // down, more in each second, at a factor of 1
    float Drift;    // at most to either side, in a second
    float Life;     // the last part of it fades
    float Alpha;
};

class ParticleSystem : public Widget {
public:
    void SetTemplate(const ParticleTemplate& settings) { template_ = settings; }

    PictureRef Texture;
    float Volume = 0;     // that begin in a second
    float Gravity = 0;    // the factor: negative ones rise
    float StartSize = 0;  // as a share of the template's
    float PositionY = 0;  // where they begin, along the whole width

    std::size_t Count() const { return particles_.size(); }
    void Clear();

    void Paint(Painter& painter) override;

protected:
    void OnUpdate() override;

private:
    struct Particle {
        Vec2 place, speed;
        float age = 0;
    };

    void Emit();
    float Random(float from, float to);
    Vec2 ParticleSize() const;

    ParticleTemplate template_{};
    std::vector<Particle> particles_;
    float due_ = 0;  // the part of the next particle that has come
    std::minstd_rand random_;
};

}  // namespace ScriptEngine
