/*
 * Stores the world bounds of a block's sprite when the block starts; without an actor or a view
 * the stored bounds stay untouched.
 */
#include "game/systems/Tower/TowerBlockSystem.h"

#include "Scripts/Components/Tower/Views/TowerBlockViewMonoComponent.h"
#include "framework/engine-binding/actors/Actor.h"

namespace Systems {

void TowerBlockSystem::InitSystem() {
    const auto* const view = Actor ? Actor->TryGetComponent<TowerBlockViewMonoComponent>(true) : nullptr;
    if (view) info->BlockBounds = view->SpriteRenderer().WorldBounds();
}

}   // namespace Systems
