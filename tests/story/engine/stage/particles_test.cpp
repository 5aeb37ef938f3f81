/*
 * Checks which particle effects run for a step, on which side of the pictures they appear and how
 * many particles they may create. The tests pass whole images to the stage, which picks the
 * particle instructions out of them; each assignment replaces the effects of the previous one.
 * Results are read from the effect objects below maineffect-particles, either as the names of the
 * active effects or as particle counts.
 */
#include "story/engine/resources/texture_manager.h"
#include "story/engine/stage/particle_effect.h"
#include "tests/story/engine/stage/stage_run.h"

namespace ScriptEngine {
namespace {

class ParticlesTest : public StageRun {
protected:
    static std::shared_ptr<ActParticles> MakeAct(ParticleType type, TinyFarType layer, float volume = 60,
                                                 float speed = 0.5f) {
        const auto act = Make<ActParticles>();
        act->Type = type;
        act->Far = layer;
        act->Volume = volume;
        act->Speed = speed;
        act->Size = 0.3f;
        return act;
    }
    // The names must exist below maineffect-particles, since the pointers are followed without a
    // check.
    static const BaseParticleEffect& Effect(const char* name) {
        return *Object::Find("maineffect-particles")->Child(name)->Get<BaseParticleEffect>();
    }
    // Joins the names without a separator in this fixed order, so a comparison with a single name
    // also shows that the other four effects are off.
    static std::string Running() {
        std::string names;
        for (const char* name : {"drop", "smoke", "rain", "fire", "spark"})
            if (Effect(name).IsActive()) names += name;
        return names;
    }
};

TEST_F(ParticlesTest, OnlyTheParticlesOfTheCurrentStepAreShown) {
    const auto rain = [](TinyFarType layer) {
        // A second instruction for rain replaces the first one.
        return MakeImage(
            "ren", {MakeAct(ParticleType::RAIN, TinyFarType::BACK, 1), MakeAct(ParticleType::RAIN, layer)});
    };
    EXPECT_EQ(Running(), "");
    GetStage().AssignStoryActParticles(rain(TinyFarType::FRONT));
    EXPECT_EQ(Running(), "rain");
    Wait(1);
    EXPECT_EQ(Effect("rain").BackObject->Count(), 0);
    // The volume is the number of new particles per second: 60 after one second, where the
    // replaced instruction would have given 1.
    EXPECT_NEAR(static_cast<double>(Effect("rain").FrontObject->Count()), 60, 2);

    GetStage().AssignStoryActParticles(rain(TinyFarType::BACK));
    Tick(2);
    EXPECT_GT(Effect("rain").BackObject->Count(), 0);
    // Changing the side must also switch off the other one, or the old rain would stay in front.
    EXPECT_FALSE(Effect("rain").FrontObject->IsEnabled());

    // No listed effect starts for fog.
    GetStage().AssignStoryActParticles(MakeImage("ren", {MakeAct(ParticleType::FOG, TinyFarType::BACK)}));
    EXPECT_EQ(Running(), "");
    // The effect depends on its picture: fire is a known type, but without the picture it doesn't
    // start.
    GetStage().AssignStoryActParticles(
        MakeImage("missing", {MakeAct(ParticleType::FIRE, TinyFarType::BACK)}));
    EXPECT_EQ(Running(), "");
    GetStage().AssignStoryActParticles(MakeImage("ren", {MakeAct(ParticleType::SPARK, TinyFarType::FRONT)}));
    EXPECT_EQ(Running(), "spark");
    GetStage().AssignStoryActParticles(nullptr);
    EXPECT_EQ(Running(), "");
}

TEST_F(ParticlesTest, TheNumberOfParticlesIsLimited) {
    const struct {
        ParticleType type;
        float speed;
        const char* name;
    } kinds[]{{ParticleType::RAIN, 0.2f, "rain"}, {ParticleType::SMOKE, -0.3f, "smoke"}};
    for (const auto& kind : kinds) {
        SCOPED_TRACE(kind.name);
        GetStage().AssignStoryActParticles(
            MakeImage("ren", {MakeAct(kind.type, TinyFarType::FRONT, 90, kind.speed)}));
        Wait(10);
        const std::size_t count = Effect(kind.name).FrontObject->Count();
        Wait(10);
        // The count must level off. At 90 per second, 900 particles would exist after ten seconds
        // and 1800 after twenty if none disappeared.
        EXPECT_NEAR(static_cast<double>(Effect(kind.name).FrontObject->Count()), static_cast<double>(count),
                    static_cast<double>(count) / 10);
        EXPECT_LT(count, 500);
    }
    // An absurd volume must not create particles in proportion, even within a few ticks.
    GetStage().AssignStoryActParticles(
        MakeImage("ren", {MakeAct(ParticleType::RAIN, TinyFarType::FRONT, 1e9f)}));
    Tick(3);
    EXPECT_LE(Effect("rain").FrontObject->Count(), 1000);
}

TEST_F(ParticlesTest, AllParticleEffectsCanBeStoppedTogether) {
    GetStage().AssignStoryActParticles(MakeImage("ren", {MakeAct(ParticleType::RAIN, TinyFarType::BACK)}));
    EXPECT_EQ(Running(), "rain");
    // Works without the stage, and therefore without assigning a new step.
    BaseParticleEffect::AllOff();
    EXPECT_EQ(Running(), "");
}

}  // namespace
}  // namespace ScriptEngine
