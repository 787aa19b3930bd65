/*
 * Switches the sell button between its looks and measures where it lies in the world. Each look
 * pairs an identifier with an object to show.
 */
#include "Scripts/Components/Tower/SellButtonMonoComponent.h"

#include "Scripts/Components/UI/WorldBounds.h"
#include "foundation/Fields.h"

namespace Components {

using foundation::Field;
using foundation::FieldRow;

FieldTable SellButtonMonoComponent::VisualStyleConfig::Fields() {
    static constexpr FieldRow rows[] = {Field<&VisualStyleConfig::Identifier>(),
                                        Field<&VisualStyleConfig::StateHolder>()};
    return rows;
}

FieldTable SellButtonMonoComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&SellButtonMonoComponent::visualStyleConfigs>(),
                                        Field<&SellButtonMonoComponent::costText>(),
                                        Field<&SellButtonMonoComponent::rectTransform>()};
    return rows;
}

void SellButtonMonoComponent::SetVisual(std::int32_t style) {
    // Sets every holder, so the former look goes off in the same pass. With rows 1 and 2, style 2
    // gives off and on; an unknown style hides both.
    for (const auto& [identifier, holder] : visualStyleConfigs) holder->SetActive(identifier == style);
}

Bounds SellButtonMonoComponent::Bounds() const { return WorldBounds(*rectTransform); }

}   // namespace Components
