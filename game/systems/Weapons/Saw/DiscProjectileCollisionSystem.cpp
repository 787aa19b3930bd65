/*
 * Runs the ability on each trigger contact with an enemy. No hits are remembered, so an enemy that
 * enters again is hit again.
 */
#include "game/systems/Weapons/Saw/DiscProjectileCollisionSystem.h"

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "game/systems/Combat/Damage.h"

namespace Systems {

void DiscProjectileCollisionSystem::CommandReact(const Trigger2dEnterCommand& command) {
    if (Entity* const enemy = UnitBehind<EnemyTagComponent>(command.Collider))
        Owner->Command(ExecuteAbilityCommand{.Target = enemy, .Owner = Owner, .Enabled = true});
}

}   // namespace Systems
