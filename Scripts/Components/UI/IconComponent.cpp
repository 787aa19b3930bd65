/*
 * Exposes the icon's asset reference as the component's single field.
 */
#include "Scripts/Components/UI/IconComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable IconComponent::Fields() { return foundation::TableOf<&IconComponent::Icon>(); }

}   // namespace Components
