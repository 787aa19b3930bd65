/*
 * Applies queued membership changes in one batch, and moves entities between lists, for pausing,
 * at once.
 */
#include "game/strategies/components/StateDataComponent.h"

#include <algorithm>

namespace Components {

void StateDataComponent::UpdateCollection() {
    // An entity queued for both ends up listed, once.
    for (const AliveEntity& entity : removeQueue) std::erase(entitiesInCurrentState, entity);
    for (const AliveEntity& entity : addQueue)
        if (std::ranges::find(entitiesInCurrentState, entity) == entitiesInCurrentState.end())
            entitiesInCurrentState.push_back(entity);
    removeQueue.clear();
    addQueue.clear();
}

void StateDataComponent::Move(Entity& entity, std::vector<AliveEntity>& from, std::vector<AliveEntity>& to) {
    // An entity absent from the source list is not added to the other.
    if (std::erase(from, AliveEntity(&entity)) > 0) to.emplace_back(&entity);
}

}   // namespace Components
