// Rain, drops, smoke, fire or sparks over the stage, behind the characters or in front of them.
#pragma once

#include "story/engine/stage/particle_system.h"
#include "story/model/units/acts.h"

namespace ScriptEngine {

class BaseParticleEffect : public Component {
public:
    // The types of particles that the stage can show.
    static constexpr std::array KINDS{ParticleType::DROP, ParticleType::SMOKE, ParticleType::RAIN,
                                      ParticleType::FIRE, ParticleType::SPARK};

    void SetSystems(ParticleType type, ParticleSystem& front, ParticleSystem& back);
    ParticleType Type() const { return type_; }

    // Starts the particles or updates their values. Stops them if `act` or `texture` is null. Does nothing if
    // `act` is for another type of particles. Returns whether `act` was applied.
    bool On(const PictureRef& texture, const ActParticles* act);
    void Off();
    bool IsActive() const;

    static void AllOff();

    Ref<ParticleSystem> FrontObject, BackObject;  // in front of and behind the characters

private:
    ParticleType type_{};
};

}  // namespace ScriptEngine
