/*
 * Lists the view's active spawn points, then maps the animation id of an event to an emitter order
 * that picks one of them. An unknown id, an order outside the list or an empty handle fires
 * nothing.
 */
#include "game/systems/Enemies/Attacks/MeduzaAttackSystem.h"

#include <iterator>

namespace Systems {

void MeduzaAttackSystem::InitAfterView() {
    if (!Actor) return;
    const auto active = Actor->Object().GetAllBelow<IndexedSpawnPointMonoComponent>(engine::Search::ActiveOnly);
    spawnPoints.assign(active.begin(), active.end());
}

void MeduzaAttackSystem::CommandReact(const AnimationEventCommand& command) {
    const auto order = emitters->TryGetEmitterOrderByAnimationId(command.Id);
    if (!order || *order < 0 || *order >= std::ssize(spawnPoints)) return;
    if (const auto& spawnPoint = spawnPoints[static_cast<std::size_t>(*order)]) ExecuteAttack(*spawnPoint);
}

}   // namespace Systems
