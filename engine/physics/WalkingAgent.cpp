/*
 * Moves the object in a straight line towards an optional goal, a little in each frame, and halts
 * at the stopping distance. WalkTo sets the goal and lifts an earlier stop, Warp drops the goal,
 * and OnFrame does the walking.
 */
#include "engine/physics/WalkingAgent.h"

#include "engine/scene/Transform.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>

namespace engine {

foundation::FieldTable WalkingAgent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&WalkingAgent::radius, 0>,
                               foundation::AtLeast<&WalkingAgent::speed, 0>,
                               foundation::AtLeast<&WalkingAgent::stoppingDistance, 0>>();
}

void WalkingAgent::WalkTo(const glm::vec3& newGoal) {
    goal = newGoal;
    isStopped = false;
}

void WalkingAgent::Warp(const glm::vec3& position) {
    goal.reset();
    GetTransform().SetPosition(position);
}

float WalkingAgent::RemainingDistance() const { return goal ? glm::distance(GetTransform().Position(), *goal) : 0; }

void WalkingAgent::OnFrame() {
    if (isStopped) return;
    const float distance = RemainingDistance();
    // The second term keeps a long frame from overshooting. Without a goal the distance is 0, so
    // with a stopping distance of 0 or more the step isn't positive, and the test below also
    // guards the goal and the division.
    const float step = std::min(speed * foundation::Clock::DeltaTime(), distance - stoppingDistance);
    if (step > 0) GetTransform().SetPosition(glm::mix(GetTransform().Position(), *goal, step / distance));
}

}   // namespace engine
