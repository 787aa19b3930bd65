#include "Scripts/Components/Tower/DraggingComponents.h"

#include "foundation/Fields.h"

namespace Components {

using foundation::Field;

FieldTable DraggingSettingsComponent::Fields() {
    static constexpr foundation::FieldRow rows[] = {
        Field<&DraggingSettingsComponent::Scale>(), Field<&DraggingSettingsComponent::layer>(),
        Field<&DraggingSettingsComponent::SortingOrder>(), Field<&DraggingSettingsComponent::ChildrenSortingOrder>()};
    return rows;
}

}   // namespace Components
