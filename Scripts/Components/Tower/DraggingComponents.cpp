/*
 * Names the scale, sorting layer and two sorting orders of a dragged block as the fields that its
 * data can set.
 */
#include "Scripts/Components/Tower/DraggingComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable DraggingSettingsComponent::Fields() {
    return foundation::TableOf<&DraggingSettingsComponent::Scale, &DraggingSettingsComponent::layer,
                               &DraggingSettingsComponent::SortingOrder,
                               &DraggingSettingsComponent::ChildrenSortingOrder>();
}

}   // namespace Components
