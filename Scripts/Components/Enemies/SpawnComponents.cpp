/*
 * Exposes the spawn point type's one private identifier through its field table.
 */
#include "Scripts/Components/Enemies/SpawnComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable SpawnPointTypeComponent::Fields() { return foundation::TableOf<&SpawnPointTypeComponent::identifier>(); }

}   // namespace Components
