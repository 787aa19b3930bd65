// Many short-lived copies of a sprite: sparks, smoke, dust. One renderer emits one kind; an effect of
// several kinds is an object with several of these below it.
#pragma once

#include "engine/render/Colour.h"
#include "engine/render/Renderer.h"
#include "engine/render/Sprite.h"

#include <glm/vec2.hpp>

#include <optional>
#include <vector>

namespace engine {

class ParticleRenderer final : public BehaviourOf<ParticleRenderer, Renderer> {
public:
    void Play();                         // from the start
    void Stop() { isPlaying = false; }   // emitted particles live on
    bool IsPlaying() const { return isPlaying; }
    std::size_t Count() const { return particles.size(); }

    Bounds WorldBounds() const override;
    void Draw(Painter& painter, const glm::mat4& toPicture) override;
    void OnEnabled() override;
    void OnLateFrame() override;
    void OnDisabled() override;
    int ExecutionOrder() const override { return 1000; }   // after the behaviours that move its object
    static foundation::FieldTable Fields();

    AssetRef<const Sprite> sprite;
    bool playsAtOnce = false;      // as soon as it is enabled
    bool staysBehind = false;      // particles stay in world space when the object moves
    int burst = 0;                 // particles emitted at the start
    float rate = 0;                // particles per second after the burst
    float duration = 0;            // seconds of emission; 0 means until Stop
    glm::vec2 life{1};             // seconds; this and the next four are ranges for a random value
    glm::vec2 speed{0};            // world units a second
    glm::vec2 direction{0, 360};   // degrees, 0 to the right
    glm::vec2 angle{0};            // degrees
    glm::vec2 spin{0};             // degrees a second
    float gravity = 0;             // downwards
    std::optional<float> floor;    // a world height; particles that sink below it end
    glm::vec2 size{1};             // the sprite's scale at birth and at death
    Colour colour;
    std::optional<Colour> endColour;   // if set, the colour fades to it

private:
    struct Particle {
        glm::vec2 position, velocity;
        float angle, spin, scale, life, age;
    };
    void Emit();

    std::vector<Particle> particles;
    bool isPlaying = false;
    float elapsed = 0, due = 0;
};

}   // namespace engine
