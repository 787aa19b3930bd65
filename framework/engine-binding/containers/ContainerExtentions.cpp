/*
 * Creates a fast entity in a world and fills it from a container's components, inherited ones
 * included. The container's systems are not carried over.
 */
#include "framework/engine-binding/containers/ContainerExtentions.h"

#include "framework/core/serialization/VOSKComponentToFastComponent.h"
#include "framework/engine-binding/containers/EntityContainer.h"

namespace VOSKFramework::Runhost {

void AddComponentsToFastEntity(const EntityContainer& container, const Core::FastEntity& fastEntity) {
    // The converter is given a fresh instance, not the blueprint's shared prototype; the reference
    // to it made here is dropped after the call.
    for (const ComponentBluePrint& bluePrint : container.Components())
        Core::VOSKComponentToFastComponent::AddComponentToFastEntity(*bluePrint.GetComponentInstance(), fastEntity);
}

Core::FastEntity GetFastEntityFromContainer(const EntityContainer& container, Core::World& world) {
    const auto fastEntity = Core::FastEntity::Get(world);
    AddComponentsToFastEntity(container, fastEntity);
    return fastEntity;
}

}   // namespace VOSKFramework::Runhost
