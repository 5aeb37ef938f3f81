/*
 * Moves an object around the position that it had in OnStart, by sine waves over the elapsed time.
 * OnUpdate advances Timer and calls the virtual Wiggle once for each axis, so WiggleEffect_2
 * changes the movement by replacing that method alone.
 */
#include "shell/widgets/wiggle_effect.h"

#include <numbers>
#include <random>

#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"

namespace {

constexpr float kTurn = 2 * std::numbers::pi_v<float>;

float RandomFactor() {
    static std::mt19937 random{std::random_device{}()};
    return std::uniform_real_distribution(0.7f, 0.9f)(random);
}

}  // namespace

void WiggleEffect::OnStart() {
    position_ = Host().Position();
    TimeFactor = IsRandom ? RandomFactor() : 1;
}

void WiggleEffect::OnUpdate() {
    Timer += Clock::Delta();
    // Starts from the stored position, so the offsets don't add up. Positions that other code sets
    // after OnStart are overwritten.
    Host().SetPosition(position_ + Vec3(Wiggle(Freq), Wiggle(Freq * FreqYRatio), 0));
}

float WiggleEffect::Wiggle(float frequency) const {
    // The second wave ignores the fields: half a unit, once per second, on both axes, even if Amp
    // is 0.
    return Amp * std::sin(kTurn * frequency * Timer * TimeFactor) + 0.5f * std::sin(kTurn * Timer);
}

float WiggleEffect_2::Wiggle(float frequency) const {
    const float wave = kTurn * frequency * Timer * TimeFactor;
    // The distance stays within Amp * (1 + AmpMult), for example 15 units for 10 and 0.5.
    return Amp * (std::sin(wave) + AmpMult * std::sin(Octaves * wave));
}

static const auto type = ComponentType<WiggleEffect>("WiggleEffect")
                             .Field("frequency", &WiggleEffect::Freq)
                             .Field("amplitude", &WiggleEffect::Amp)
                             .Field("vertical", &WiggleEffect::FreqYRatio)
                             .Field("random", &WiggleEffect::IsRandom);
static const auto type2 = ComponentType<WiggleEffect_2>("WiggleEffect_2")
                              .BasedOn<WiggleEffect>()
                              .Field("octaves", &WiggleEffect_2::Octaves)
                              .Field("octaveAmplitude", &WiggleEffect_2::AmpMult);
