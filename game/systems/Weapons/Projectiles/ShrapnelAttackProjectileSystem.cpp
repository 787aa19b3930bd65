/*
 * Launches one volley: the pellets share a batch id, and each draws its own speed, angle and
 * ground line.
 */
#include "game/systems/Weapons/Projectiles/ShrapnelAttackProjectileSystem.h"

#include "foundation/Log.h"
#include "foundation/Random.h"

#include <glm/common.hpp>

namespace Systems {

void ShrapnelAttackProjectileSystem::Shoot() {
    const int batchId = batches->CurrentIndex++;
    const Bounds& ground = field->FieldBounds;
    for (int i = 0; i < shrapnel->Count(); ++i) {
        // The first pellet gets angle 0 and the rest alternate sides: for five pellets the signs
        // are 0, 1, -1, 1, -1.
        const float side = i == 0 ? 0.0f : i % 2 == 1 ? 1.0f : -1.0f;
        // For a field with y from 0 to 10, the ground line falls between 2 and 10.
        const Shot shot{
            .speed = moveSpeed->GetRandomSpeed(),
            .angle = side * shrapnel->GetRandomAngle(),
            .batchId = batchId,
            .groundLevel = foundation::Random::Range(glm::mix(ground.min.y, ground.max.y, 0.2f), ground.max.y)};
        try {
            Launch(shot);
        } catch (...) {   // one that fails must not end the volley
            foundation::Log::CurrentExceptionOnce(Owner->NameInLog());
        }
    }
}

}   // namespace Systems
