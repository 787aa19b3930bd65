/*
 * Switches the sell bin between its looks and reports its place in the world, using objects that
 * the field tables link to it.
 */
#include "Scripts/Components/Tower/Views/SellButtonMonoComponent.h"

#include "Scripts/Components/UI/WorldBounds.h"
#include "foundation/Fields.h"

namespace Components {

FieldTable SellButtonMonoComponent::VisualStyleConfig::Fields() {
    return foundation::TableOf<&VisualStyleConfig::Identifier, &VisualStyleConfig::StateHolder>();
}

FieldTable SellButtonMonoComponent::Fields() {
    return foundation::TableOf<&SellButtonMonoComponent::visualStyleConfigs, &SellButtonMonoComponent::costText,
                               &SellButtonMonoComponent::rectTransform>();
}

void SellButtonMonoComponent::SetVisual(std::int32_t style) {
    // Each call visits all styles, so the holder of the former style goes off in the same pass; a
    // style without an entry hides them all.
    for (const auto& [identifier, holder] : visualStyleConfigs) holder->SetActive(identifier == style);
}

Bounds SellButtonMonoComponent::Bounds() const { return WorldBounds(*rectTransform); }

}   // namespace Components
