/*
 * Marks the entity with the container's ID before the subclass adds its parts, so InitEntity
 * already finds the ActorContainerID in place.
 */
#include "framework/core/serialization/EntityCoreContainer.h"

#include "framework/core/Entity.h"
#include "framework/core/components/SharedComponents.h"

namespace VOSKFramework::Core {

void EntityCoreContainer::Init(Entity& entityForInit) const {
    const foundation::Ref id = new Components::ActorContainerID;
    id->ID = ContainerID();
    entityForInit.AddComponent(id);
    InitEntity(entityForInit);
}

}   // namespace VOSKFramework::Core
