/*
 * Sets up and switches a pair of particle systems for one type of particles, one in front of the
 * characters and one behind them. SetSystems gives both the fixed look of the type and leaves them
 * stopped; it has to come first, because the other members use both systems directly. On then
 * copies the script's values into both but enables just one, and Off empties and disables both.
 */
#include "story/engine/stage/particle_effect.h"

#include "platform/scene/entity.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/site/site_config.h"

namespace ScriptEngine {
namespace {

struct KindOfParticles {
    ParticleTemplate settings;
    float edge;  // height at which the particles start: 0.5 is the stage's top, -0.5 its bottom
};

// The type must have a row in the table, since `at` throws for one without. A type added to KINDS
// in the header therefore needs a row here too.
const KindOfParticles& KindOf(ParticleType type) {
    static const std::map<ParticleType, KindOfParticles> KINDS{
        {ParticleType::DROP, {{240, 45, 300, 20, 9, 0.9f}, 0.5f}},
        {ParticleType::SMOKE, {{8, 20, 90, 25, 5, 0.35f}, -0.5f}},
        {ParticleType::RAIN, {{20, 260, 500, 0, 3, 0.7f}, 0.5f}},
        {ParticleType::FIRE, {{20, 50, 260, 25, 1.6f, 0.8f}, -0.5f}},
        {ParticleType::SPARK, {{200, 50, 250, 45, 4, 1}, -0.5f}},
    };
    return KINDS.at(type);
}

}  // namespace

void BaseParticleEffect::SetSystems(ParticleType type, ParticleSystem& front, ParticleSystem& back) {
    type_ = type;
    FrontObject = &front;
    BackObject = &back;
    const KindOfParticles& kind = KindOf(type);
    const Rect& stage = Site::DisplayConfig::Instance().BasicSize;
    for (ParticleSystem* system : {&front, &back}) {
        system->SetTemplate(kind.settings);
        system->SetSize({stage.width, stage.height});
        // Heights count from the stage's centre: on a stage 600 high, an edge of 0.5 gives 300 and
        // -0.5 gives -300.
        system->PositionY = stage.height * kind.edge;
    }
    Off();
}

bool BaseParticleEffect::On(const PictureRef& texture, const ActParticles* act) {
    if (!act || !texture) {
        Off();
        return false;
    }
    // An act for another type leaves running particles as they are, unlike a null act, which stops
    // them.
    if (act->Type != type_) return false;
    for (const Ref<ParticleSystem>& system : {FrontObject, BackObject}) {
        system->Texture = texture;
        system->Gravity = act->Speed;
        system->Volume = act->Volume;
        system->StartSize = act->Size;
        // True for exactly one of the two systems: the front one if `Far` is FRONT, otherwise the
        // back one.
        system->SetEnabled((act->Far == TinyFarType::FRONT) == (system == FrontObject));
    }
    return true;
}

void BaseParticleEffect::Off() {
    for (const Ref<ParticleSystem>& system : {FrontObject, BackObject}) {
        system->Clear();
        system->SetEnabled(false);
    }
}

bool BaseParticleEffect::IsActive() const { return FrontObject->IsEnabled() || BackObject->IsEnabled(); }

void BaseParticleEffect::AllOff() {
    const auto* handler = StoryHandler::Singleton();
    if (!handler) return;
    for (BaseParticleEffect* effect : handler->Host().All<BaseParticleEffect>(SearchScope::All))
        effect->Off();
}

}  // namespace ScriptEngine
