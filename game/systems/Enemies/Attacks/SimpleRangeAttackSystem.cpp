/*
 * Looks up a single spawn point in the view and shoots from it on the Attack event. Without a
 * spawn point the event is ignored.
 */
#include "game/systems/Enemies/Attacks/SimpleRangeAttackSystem.h"

namespace Systems {

void SimpleRangeAttackSystem::InitAfterView() {
    spawnPoint = Actor ? Actor->TryGetComponent<SpawnPointMonoComponent>(true) : nullptr;
}

void SimpleRangeAttackSystem::CommandReact(const AnimationEventCommand& command) {
    if (command.Id == Identifiers::Attack && spawnPoint) ExecuteAttack(*spawnPoint);
}

}   // namespace Systems
