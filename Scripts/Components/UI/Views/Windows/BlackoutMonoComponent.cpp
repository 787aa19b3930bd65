/*
 * Exposes the link to the blackout object through the component's field table.
 */
#include "Scripts/Components/UI/Views/Windows/BlackoutMonoComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable BlackoutMonoComponent::Fields() { return foundation::TableOf<&BlackoutMonoComponent::blackout>(); }

}   // namespace Components
