/*
 * Gives each block a slightly irregular stand in the column and brings it back there after a drag.
 * OnCreated picks the random offset and records position, scale and sorting; a drag may then
 * change these, and ResetToDefault writes the recorded values back.
 */
#include "Scripts/Components/Tower/Views/TowerBlockViewMonoComponent.h"

#include "foundation/Fields.h"
#include "foundation/Random.h"

namespace Components {

FieldTable TowerBlockViewMonoComponent::Fields() {
    return foundation::TableOf<
        foundation::AtLeast<&TowerBlockViewMonoComponent::looseness, 0>,
        foundation::AtLeast<&TowerBlockViewMonoComponent::tilt, 0>, &TowerBlockViewMonoComponent::towerBlockRenderer,
        &TowerBlockViewMonoComponent::selectionObject, &TowerBlockViewMonoComponent::towerBlockOutline>();
}

void TowerBlockViewMonoComponent::OnCreated() {
    defaultLocalPosition = GetTransform().LocalPosition();
    // The shift is at least half of looseness to either side: with 0.2, x moves by 0.1 to 0.2 left
    // or right. It goes into the stored default too, so a reset returns the block to its own place
    // and not to the prefab's.
    defaultLocalPosition.x +=
        foundation::Random::Range(0.5f, 1.0f) * (foundation::Random::Range(0, 2) ? looseness : -looseness);
    GetTransform().SetLocalPosition(defaultLocalPosition);
    defaultScale = GetTransform().LocalScale();
    sortingLayer = towerBlockRenderer->SortingLayer();
    sortingOrder = towerBlockRenderer->SortingOrder();
    ShowSelection(false);
    ShowOutline(false);
}

// The lean comes only now, after the block was measured: it would enlarge the bounds.
void TowerBlockViewMonoComponent::OnStart() { GetTransform().Turn(foundation::Random::Range(-tilt, tilt)); }

void TowerBlockViewMonoComponent::SetSortingLayer(std::string_view layer, int order) {
    towerBlockRenderer->SetSortingLayer(layer);
    towerBlockRenderer->SetSortingOrder(order);
}

// The lean from OnStart is not touched here. Hiding the selection also makes IsHeld false again.
void TowerBlockViewMonoComponent::ResetToDefault() {
    GetTransform().SetLocalPosition(defaultLocalPosition);
    GetTransform().SetLocalScale(defaultScale);
    towerBlockRenderer->SetSortingLayer(sortingLayer);
    towerBlockRenderer->SetSortingOrder(sortingOrder);
    ShowSelection(false);
    ShowOutline(false);
}

}   // namespace Components
