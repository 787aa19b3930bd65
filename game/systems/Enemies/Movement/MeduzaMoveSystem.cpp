/*
 * Adds or removes a tag in each update as the tower enters or leaves the attack range;
 * UnitMoveSystem reads the tag and holds the unit's horizontal speed at zero.
 */
#include "game/systems/Enemies/Movement/MeduzaMoveSystem.h"

#include "Scripts/Components/Enemies/StoppedComponents.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "game/systems/Enemies/Attacks/AttackRange.h"

namespace Systems {

void MeduzaMoveSystem::UpdateLocal() {
    if (!Owner->ContainsMask<ViewReadyTagComponent>()) return;
    if (IsTowerInRange(*Owner, attackRange->Value()))
        Owner->GetOrAddComponent<StoppedForAttackTagComponent>();
    else
        Owner->RemoveComponent<StoppedForAttackTagComponent>();
}

}   // namespace Systems
