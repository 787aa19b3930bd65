/*
 * Starts the looping walk as soon as a skeleton is found, then plays or stops single clips as
 * commands arrive. An enemy that already carries the dead tag gets its death animation instead of
 * the walk, and an error is logged.
 */
#include "game/systems/Enemies/Animation/EnemyAnimationSystem.h"

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/Entity.h"
#include "framework/core/helpers/VOSKDebug.h"

namespace Systems {

void EnemyAnimationSystem::Begin(SkeletonAnimation&) {
    if (!Owner->ContainsMask<IsDeadTagComponent>()) return Loop(Identifiers::Walk);
    VOSKDebug::LogError(std::to_string(Owner->Index) + " has dead tag on init");
    OnDeath();
}

void EnemyAnimationSystem::CommandReact(const AttackBeginCommand&) { Play(Identifiers::Attack); }

void EnemyAnimationSystem::CommandReact(const AnimationEventCommand& command) {
    if (command.Id == Identifiers::StartJump) Play(Identifiers::Jumping);
    if (command.Id == Identifiers::EndJump) Stop(Identifiers::Jumping);
}

}   // namespace Systems
