// Walks its object straight to a goal.
#pragma once

#include "engine/scene/Behaviour.h"

#include <glm/vec3.hpp>

#include <optional>

namespace engine {

class WalkingAgent final : public BehaviourOf<WalkingAgent> {
public:
    void WalkTo(const glm::vec3& newGoal);
    void Stop() { isStopped = true; }       // until the next WalkTo
    void Warp(const glm::vec3& position);   // forgets its goal
    float RemainingDistance() const;        // 0 without a goal

    void OnFrame() override;
    static foundation::FieldTable Fields();

    float radius = 0.5f, speed = 3.5f, stoppingDistance = 0;

private:
    std::optional<glm::vec3> goal;
    bool isStopped = false;
};

}   // namespace engine
