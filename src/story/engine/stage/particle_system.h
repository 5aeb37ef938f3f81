// Draws hundreds of small pictures that keep falling or rising over the stage.
#pragma once

#include <random>

#include "platform/ui/widget.h"

namespace ScriptEngine {

// How the particles of one type look and move. Lengths are in layout units, times in seconds.
struct ParticleTemplate {
    float Size;          // width of a particle if StartSize is 1
    float Speed;         // vertical speed at the start
    float Gravity;       // downward acceleration if the factor for it is 1
    float MaxSideSpeed;  // highest sideways speed at the start, to the left or right
    float Life;          // seconds until the particle is gone; it fades out before
    float Alpha;
};

class ParticleSystem : public Widget {
public:
    void SetTemplate(const ParticleTemplate& settings) { template_ = settings; }

    PictureRef Texture;
    float Volume = 0;     // new particles per second
    float Gravity = 0;    // factor for the template's gravity; if negative, particles rise
    float StartSize = 0;  // factor for the template's size
    float PositionY = 0;  // the height at which particles start

    std::size_t Count() const { return particles_.size(); }
    void Clear();

    void Paint(Painter& painter) override;

protected:
    void OnUpdate() override;

private:
    struct Particle {
        Vec2 position, speed;
        float age = 0;
    };

    void Emit();
    float Random(float from, float to);
    Vec2 ParticleSize() const;

    ParticleTemplate template_{};
    std::vector<Particle> particles_;
    float pendingParticles_ = 0;  // number of particles to add, with a fraction
    std::minstd_rand random_;
};

}  // namespace ScriptEngine
