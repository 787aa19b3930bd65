#include "Scripts/Components/Tower/Views/TowerBlockViewMonoComponent.h"

#include "foundation/Fields.h"
#include "foundation/Random.h"

namespace Components {

FieldTable TowerBlockViewMonoComponent::Fields() {
    return foundation::TableOf<&TowerBlockViewMonoComponent::looseness, &TowerBlockViewMonoComponent::tilt,
                               &TowerBlockViewMonoComponent::towerBlockRenderer,
                               &TowerBlockViewMonoComponent::selectionObject,
                               &TowerBlockViewMonoComponent::towerBlockOutline>();
}

void TowerBlockViewMonoComponent::OnCreated() {
    defaultLocalPosition = GetTransform().LocalPosition();
    defaultLocalPosition.x +=
        foundation::Random::Range(0.5f, 1.0f) * (foundation::Random::Range(0, 2) ? looseness : -looseness);
    GetTransform().SetLocalPosition(defaultLocalPosition);
    defaultScale = GetTransform().LocalScale();
    sortingLayer = towerBlockRenderer->SortingLayer();
    sortingOrder = towerBlockRenderer->SortingOrder();
    ShowSelection(false);
    ShowOutline(false);
}

// The column has taken the block's height by now, which leaning would change.
void TowerBlockViewMonoComponent::OnStart() { GetTransform().Turn(foundation::Random::Range(-tilt, tilt)); }

void TowerBlockViewMonoComponent::SetSortingLayer(std::string_view layer, int order) {
    towerBlockRenderer->SetSortingLayer(layer);
    towerBlockRenderer->SetSortingOrder(order);
}

void TowerBlockViewMonoComponent::ResetToDefault() {
    GetTransform().SetLocalPosition(defaultLocalPosition);
    GetTransform().SetLocalScale(defaultScale);
    towerBlockRenderer->SetSortingLayer(sortingLayer);
    towerBlockRenderer->SetSortingOrder(sortingOrder);
    ShowSelection(false);
    ShowOutline(false);
}

}   // namespace Components
