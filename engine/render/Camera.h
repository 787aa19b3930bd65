// An orthographic camera that looks along z. A point's depth is its distance from the camera; it changes nothing but z.
#pragma once

#include "engine/scene/Behaviour.h"

#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

namespace engine {

class Camera final : public BehaviourOf<Camera> {
public:
    // The active camera that was enabled first, or null.
    static Camera* Main() { return active.empty() ? nullptr : active.front(); }

    glm::vec2 ViewSize() const;   // in world units

    // The viewport goes from 0, 0 at the bottom left to 1, 1; the screen is counted in pixels of the picture.
    glm::vec3 ViewportToWorld(const glm::vec3& point) const;
    glm::vec3 WorldToViewport(const glm::vec3& point) const;
    glm::vec3 ScreenToWorld(const glm::vec3& point) const;
    glm::vec3 WorldToScreen(const glm::vec3& point) const;
    glm::mat4 ToPicture() const;

    void OnEnabled() override { active.push_back(this); }
    void OnDisabled() override { std::erase(active, this); }
    static foundation::FieldTable Fields();

    float halfHeight = 9.6f;
    float nearDistance = 0.3f;

private:
    inline static std::vector<Camera*> active;
};

}   // namespace engine
