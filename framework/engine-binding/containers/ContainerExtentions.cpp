#include "framework/engine-binding/containers/ContainerExtentions.h"

#include "framework/engine-binding/containers/EntityContainer.h"

namespace VOSKFramework::Runhost {

void AddComponentsToFastEntity(const EntityContainer& container, const Core::FastEntity& fastEntity) {
    for (const auto* const component : container.GetComponents<IHaveFastComponent>())
        component->AddComponentToFastEntity(fastEntity);
}

Core::FastEntity GetFastEntityFromContainer(const EntityContainer& container, Core::World& world) {
    const auto fastEntity = Core::FastEntity::Get(world);
    AddComponentsToFastEntity(container, fastEntity);
    return fastEntity;
}

}   // namespace VOSKFramework::Runhost
