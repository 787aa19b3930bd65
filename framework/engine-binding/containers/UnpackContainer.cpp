/*
 * Expands a container into lists of component and system instances, and can hand those to an
 * entity. The constructor fills both lists and makes sure that an ActorContainerID is among the
 * components, which lets a packed record name its container later.
 */
#include "framework/engine-binding/containers/UnpackContainer.h"

#include "framework/core/components/SharedComponents.h"

#include <algorithm>
#include <stdexcept>

namespace VOSKFramework::Runhost {

// The replacement goes to the end, not into the old place: adding a new A to [A, B] gives [B, A].
void AddOrReplace(std::vector<foundation::Ref<Core::BaseComponent>>& source, const ComponentBluePrint& element) {
    const auto replaced = std::ranges::find(source, element.Type().TypeHashCode,
                                            [](const auto& component) { return component->GetTypeHashCode(); });
    if (replaced != source.end()) source.erase(replaced);
    source.push_back(element.GetComponentInstance());
}

UnpackContainer::UnpackContainer(const EntityContainer& container) {
    for (const auto& component : container.Components()) AddOrReplace(Components, component);
    for (const auto& system : container.Systems()) Systems.push_back(system.GetSystemInstance());
    // An ActorContainerID set in the container wins over the one derived from its name.
    if (container.IsHaveComponent<Components::ActorContainerID>()) return;
    const foundation::Ref<Components::ActorContainerID> id = new Components::ActorContainerID;
    id->ID = container.Name();
    Components.emplace_back(id);
}

void UnpackContainer::InitEntity(Core::Entity& entity) const {
    if (entity.IsInited) throw std::logic_error("entity was alrdy inited " + entity.ID);
    // A component the entity already has keeps its values; the container's version is skipped.
    for (const auto& component : Components)
        if (!entity.ContainsMask(component->GetTypeHashCode())) entity.AddComponent(component);
    for (const auto& system : Systems) entity.AddVoskSystem(system);
}

}   // namespace VOSKFramework::Runhost
