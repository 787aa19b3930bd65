/*
 * Lists the index of an indexed spawn point as its one data field.
 */
#include "framework/engine-binding/components/Views/SpawnPointComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable IndexedSpawnPointMonoComponent::Fields() {
    return foundation::TableOf<&IndexedSpawnPointMonoComponent::index>();
}

}   // namespace Components
