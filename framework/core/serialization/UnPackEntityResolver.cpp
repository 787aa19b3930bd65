/*
 * Unpacks an entity in two stages. The constructor turns containers into objects through the
 * shared ResolversMap, and Init later attaches those same objects to an entity without unpacking
 * again.
 */
#include "framework/core/serialization/UnPackEntityResolver.h"

#include "framework/core/EntityManager.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/serialization/ResolversMap.h"

namespace VOSKFramework::Core {

UnPackEntityResolver::UnPackEntityResolver(const EntityResolver& entityResolver) {
    // Must come first, because the loops below dereference both lists.
    entityResolver.RequireLists();
    const ResolversMap& map = EntityManager::ResolversMap();
    for (const ResolverDataContainer& container : *entityResolver.Components)
        if (auto component = map.GetComponentFromContainer(container)) Components.push_back(std::move(component));
    for (const ResolverDataContainer& container : *entityResolver.Systems)
        if (auto system = map.GetSystemFromContainer(container)) Systems.push_back(std::move(system));
}

void UnPackEntityResolver::Init(Entity& entity) const {
    // Components go on before systems, so they are already attached when the first system is
    // added.
    for (const auto& component : Components)
        if (component) entity.AddComponent(component);
    for (const auto& system : Systems)
        if (system) entity.AddVoskSystem(system);
}

std::string UnPackEntityResolver::ContainerID() const {
    const auto* const id = TryGetComponent<::Components::ActorContainerID>();
    // The fallback is ordinary text shared by all entities without an id, so it cannot identify
    // one.
    return id ? id->ID : "Dont have id";
}

}   // namespace VOSKFramework::Core
