#include "game/systems/Weapons/Saw/DiscProjectileCollisionSystem.h"

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "game/systems/Combat/Damage.h"

namespace Systems {

void DiscProjectileCollisionSystem::CommandReact(const Trigger2dEnterCommand& command) {
    Entity* const enemy = command.Collider ? EntityBehind(*command.Collider) : nullptr;
    if (IsAliveAndNotDead(enemy) && enemy->ContainsMask<EnemyTagComponent>())
        Owner->Command(ExecuteAbilityCommand{.Target = enemy, .Owner = Owner, .Enabled = true});
}

}   // namespace Systems
