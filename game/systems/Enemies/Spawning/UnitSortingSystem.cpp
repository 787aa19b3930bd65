/*
 * Stores a commanded sorting order in the unit's component, then sets it on the renderers found on
 * the actor. A view that comes later picks the stored order up through InitAfterView.
 */
#include "game/systems/Enemies/Spawning/UnitSortingSystem.h"

namespace Systems {

void UnitSortingSystem::InitAfterView() {
    if (Actor) sortingTags = Actor->TryGetComponents<IHaveRendererSorting>();
    Apply();
}

void UnitSortingSystem::CommandReact(const SetSortingCommand& command) {
    sortingOrder->SortingOrder = command.SortingOrder;
    Apply();
}

void UnitSortingSystem::Apply() {
    for (const auto& part : sortingTags)
        if (part) part->SetSortingOrder(sortingOrder->SortingOrder);
}

}   // namespace Systems
