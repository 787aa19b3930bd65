/*
 * Emits, moves and draws short-lived sprites. Play sends out the burst and starts the clock;
 * OnLateFrame then ages and moves what exists, removes what has ended and emits what is due, and
 * Draw derives size and colour from each particle's age. Positions are in the world if staysBehind
 * is set and relative to the object otherwise, so that flag shouldn't change while particles live.
 */
#include "engine/render/ParticleRenderer.h"

#include "engine/render/Painter.h"
#include "engine/scene/Transform.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "foundation/Random.h"

#include <glm/common.hpp>
#include <glm/trigonometric.hpp>

namespace engine {

namespace {

float RandomIn(glm::vec2 range) { return foundation::Random::Range(range.x, range.y); }

Colour Mixed(const Colour& a, const Colour& b, float share) {
    const glm::vec4 mixed = glm::mix(glm::vec4(a.r, a.g, a.b, a.a), glm::vec4(b.r, b.g, b.b, b.a), share);
    return {mixed.r, mixed.g, mixed.b, mixed.a};
}

}   // namespace

foundation::FieldTable ParticleRenderer::Fields() {
    return foundation::TableOf<
        &ParticleRenderer::sprite, &ParticleRenderer::playsAtOnce, &ParticleRenderer::staysBehind,
        foundation::Within<&ParticleRenderer::burst, 0, 10000>, foundation::Within<&ParticleRenderer::rate, 0, 10000>,
        foundation::AtLeast<&ParticleRenderer::duration, 0>, &ParticleRenderer::life, &ParticleRenderer::speed,
        &ParticleRenderer::direction, &ParticleRenderer::angle, &ParticleRenderer::spin, &ParticleRenderer::gravity,
        &ParticleRenderer::floor, &ParticleRenderer::size, &ParticleRenderer::colour, &ParticleRenderer::endColour,
        foundation::BaseFields<ParticleRenderer, Renderer>>();
}

void ParticleRenderer::OnEnabled() {
    Renderer::OnEnabled();
    if (playsAtOnce) Play();
}

void ParticleRenderer::OnDisabled() {
    Renderer::OnDisabled();
    Stop();
    particles.clear();
}

// Restarts the emission but keeps the particles that are still in flight.
void ParticleRenderer::Play() {
    isPlaying = true;
    elapsed = due = 0;
    for (int i = 0; i < burst; ++i) Emit();
}

void ParticleRenderer::Emit() {
    const Transform& transform = GetTransform();
    const glm::vec2 right = transform.Right();
    // The object's rotation is read from its right axis and added to the random angles, so an
    // effect turns with its object at the moment of emission.
    const float scale = transform.Scale().x, turned = glm::degrees(std::atan2(right.y, right.x));
    const float heading = glm::radians(RandomIn(direction) + turned);
    particles.push_back({.position = staysBehind ? glm::vec2(transform.Position()) : glm::vec2(0),
                         .velocity = glm::vec2(std::cos(heading), std::sin(heading)) * (RandomIn(speed) * scale),
                         .angle = RandomIn(angle) + turned,
                         .spin = RandomIn(spin),
                         .scale = scale,
                         .life = RandomIn(life),
                         .age = 0});
}

void ParticleRenderer::OnLateFrame() {
    const float time = foundation::Clock::DeltaTime();
    for (Particle& particle : particles) {
        particle.age += time;
        particle.velocity.y -= gravity * particle.scale * time;
        particle.position += particle.velocity * time;
        particle.angle += particle.spin * time;
    }
    // The floor is a world height, so relative positions need the object's own height added.
    const float originY = staysBehind ? 0 : GetTransform().Position().y;
    // Removal comes before emission, so a new particle isn't aged or tested until the next frame.
    std::erase_if(particles, [&](const Particle& particle) {
        return particle.age >= particle.life || (floor && originY + particle.position.y < *floor);
    });
    if (!isPlaying) return;
    elapsed += time;
    // The fraction left over is carried on: a rate of 30 at 60 frames a second adds 0.5 each time
    // and emits in every second frame.
    for (due += rate * time; due >= 1; --due) Emit();
    // With a duration the clock decides. Without one, a rate of 0 means that the burst was
    // everything, so playing ends at the first frame; any other rate goes on until Stop.
    if (duration > 0 ? elapsed >= duration : rate == 0) Stop();
}

Bounds ParticleRenderer::WorldBounds() const {
    const glm::vec2 position = GetTransform().Position(), origin = staysBehind ? glm::vec2(0) : position;
    // With no particles the bounds shrink to the object's own position, even if staysBehind is
    // set.
    if (particles.empty()) return {position, position};
    Bounds bounds{origin + particles[0].position, origin + particles[0].position};
    // The full diagonal at the larger of the two sizes covers a particle at any angle and age, as
    // long as the pivot lies within the sprite.
    const float reach = sprite ? glm::length(sprite->DrawingSize()) * referenceUnit * std::max(size.x, size.y) : 0;
    for (const Particle& particle : particles) {
        bounds.min = glm::min(bounds.min, origin + particle.position - reach * particle.scale);
        bounds.max = glm::max(bounds.max, origin + particle.position + reach * particle.scale);
    }
    return bounds;
}

void ParticleRenderer::Draw(Painter& painter, const glm::mat4& toPicture) {
    if (!sprite) return;
    const glm::vec2 origin = staysBehind ? glm::vec2(0) : glm::vec2(GetTransform().Position());
    for (const Particle& particle : particles) {
        // Runs from 0 at birth towards 1 at death and drives both size and colour.
        const float share = particle.age / particle.life, angle = glm::radians(particle.angle);
        const float scale = glm::mix(size.x, size.y, share) * particle.scale * referenceUnit;
        const glm::vec2 right = glm::vec2(std::cos(angle), std::sin(angle)) * scale;
        // The second column is the first turned by a quarter, so the sprite is rotated and scaled
        // evenly, without skew.
        const glm::mat4 matrix{
            {right, 0, 0}, {-right.y, right.x, 0, 0}, {0, 0, 1, 0}, {origin + particle.position, 0, 1}};
        // Without an end colour the colour is mixed with itself and stays as it is.
        painter.DrawSprite(*sprite, toPicture * matrix, Mixed(colour, endColour.value_or(colour), share));
    }
}

}   // namespace engine
