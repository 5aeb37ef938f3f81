/*
 * Simulates the particles frame by frame and paints them as copies of one picture. OnUpdate moves
 * the living ones, removes those that are finished and then adds new ones at the rate of `Volume`;
 * Paint derives the fading from the age. The public fields are read anew each time, so a change of
 * `Gravity`, `StartSize` or `Texture` also affects particles already on their way, while
 * `PositionY` matters only at the start.
 */
#include "story/engine/stage/particle_system.h"

#include "platform/scene/component_types.h"
#include "story/engine/stage/frame_time.h"

namespace ScriptEngine {
namespace {

constexpr float FADING = 0.3f;                // share of its life in which a particle fades out
constexpr std::size_t MOST_PARTICLES = 1000;  // even if a script asks for more

}  // namespace

void ParticleSystem::Clear() {
    particles_.clear();
    pendingParticles_ = 0;
    RequestRedraw();
}

void ParticleSystem::OnUpdate() {
    const float delta = DeltaTime();
    const float reach = Size().y / 2 + ParticleSize().y;
    for (Particle& particle : particles_) {
        particle.age += delta;
        particle.speed.y -= Gravity * template_.Gravity * delta;
        particle.position += particle.speed * delta;
    }
    std::erase_if(particles_, [&](const Particle& particle) {
        // Position and speed have the same sign when a particle moves away from the centre. At y =
        // 320 a speed of 50 is leaving, but -50 is still coming in from the top and must stay.
        const bool isLeaving = particle.position.y * particle.speed.y > 0;
        return particle.age >= template_.Life || (isLeaving && std::abs(particle.position.y) > reach);
    });
    // The fraction carries over between frames: 50 per second at 30 frames per second adds 1.67,
    // so one particle starts now and 0.67 waits. The cap bounds the loop below after a very long
    // frame.
    pendingParticles_ = std::min(pendingParticles_ + Volume * delta, static_cast<float>(MOST_PARTICLES));
    for (; pendingParticles_ >= 1; --pendingParticles_) Emit();
    if (!particles_.empty()) RequestRedraw();
}

void ParticleSystem::Emit() {
    // At the limit the particle is dropped, yet the caller still counts it off, so no backlog
    // builds up.
    if (particles_.size() >= MOST_PARTICLES) return;
    // 1 for falling and -1 for rising; it turns both the starting offset and the speed. Zero
    // gravity counts as falling.
    const float way = Gravity < 0 ? -1.0f : 1.0f;
    const float beyond = way * ParticleSize().y / 2;  // particles start outside the edge
    const Vec2 place(Random(-Size().x / 2, Size().x / 2), PositionY + beyond);
    const Vec2 speed(Random(-template_.MaxSideSpeed, template_.MaxSideSpeed),
                     -way * template_.Speed * Random(0.8f, 1.2f));
    particles_.push_back({place, speed});
}

float ParticleSystem::Random(float from, float to) {
    return std::uniform_real_distribution(from, to)(random_);
}

Vec2 ParticleSystem::ParticleSize() const {
    if (!Texture) return Vec2(0);
    const float width = StartSize * template_.Size;
    return {width, width * Texture->Size().y / Texture->Size().x};
}

void ParticleSystem::Paint(Painter& painter) {
    const Vec2 size = ParticleSize();
    if (size.x <= 0) return;
    for (const Particle& particle : particles_) {
        // Above 1 until the last 30% of the life, then down to 0. With a life of 3 seconds, an age
        // of 2.55 leaves 0.15 / 0.3 = 0.5, so half the alpha.
        const float left = (1 - particle.age / template_.Life) / FADING;
        const Vec2 corner = particle.position - size / 2.0f;
        painter.Draw(*Texture, {corner.x, corner.y, size.x, size.y},
                     kWhite.WithAlpha(template_.Alpha * std::min(left, 1.0f)));
    }
}

static const auto type = ComponentType<ParticleSystem>("ParticleSystem").BasedOn<Widget>();

}  // namespace ScriptEngine
