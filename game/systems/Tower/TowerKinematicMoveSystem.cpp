/*
 * Shifts the tower by velocity times the physics interval: 5 units a second over 0.02 seconds give
 * 0.1.
 */
#include "game/systems/Tower/TowerKinematicMoveSystem.h"

#include "engine/physics/Physics.h"

namespace Systems {

void TowerKinematicMoveSystem::Roll(glm::vec2 velocity) {
    const glm::vec2 place = glm::vec2(transform->Position()) + velocity * Physics::Current().Interval();
    transform->Transform().SetPosition({place, 0});
}

}   // namespace Systems
