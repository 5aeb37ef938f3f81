// Rain, drops, smoke, fire or sparks over the stage: behind the people on it or in front of them.
#pragma once

#include "story/engine/stage/particle_system.h"
#include "story/model/units/acts.h"

namespace ScriptEngine {

class BaseParticleEffect : public Component {
public:
    static constexpr std::array KINDS{ParticleType::DROP, ParticleType::SMOKE, ParticleType::RAIN,
                                      ParticleType::FIRE, ParticleType::SPARK};

    // The systems are `type`'s; they begin where its particles come from.
    void SetSystems(ParticleType type, ParticleSystem& front, ParticleSystem& back);
    ParticleType Type() const { return type_; }

    // Begins, or goes on with other numbers. Without an act or a picture it ends; an act of another kind
    // changes nothing, and the answer is false.
    bool On(const PictureRef& texture, const ActParticles* act);
    void Off();
    bool IsActive() const;

    static void AllOff();  // of the scene

    Ref<ParticleSystem> FrontObject, BackObject;

private:
    ParticleType type_{};
};

}  // namespace ScriptEngine
