/*
 * Keeps a unit's particles in their relative drawing order while the unit's own order changes.
 */
#include "Scripts/Components/Presentation/Views/Effects/FxSortingLayerMonoComponent.h"

namespace Components {

void FxSortingLayerMonoComponent::OnCreated() {
    // Read once, before any change: a prefab order of 2 gives 102 for a unit at 100, and 52 when
    // it moves to 50.
    for (ParticleRenderer* const particles : Object().GetAllBelow<ParticleRenderer>(Search::ActiveOnly))
        particleSystemContainers.push_back({particles, particles->SortingOrder()});
}

void FxSortingLayerMonoComponent::SetSortingOrder(int sortingOrder) {
    for (const auto& [particles, offset] : particleSystemContainers)
        if (particles) particles->SetSortingOrder(sortingOrder + offset);
}

}   // namespace Components
