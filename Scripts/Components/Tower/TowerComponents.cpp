/*
 * Tells how much height a block takes in the column, and keeps the block limit at 1 or more.
 */
#include "Scripts/Components/Tower/TowerComponents.h"

#include "foundation/Fields.h"

namespace Components {

float HeightOf(const Entity& block) {
    const auto* const info = block.GetComponent<TowerBlockViewInfoComponent>();
    // Zero also when the block was never measured.
    return info && info->HasPlace ? info->BlockBounds.Size().y : 0;
}

FieldTable TowerHeightComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&TowerHeightComponent::MaxBlocksCount, 1>>();
}

}   // namespace Components
