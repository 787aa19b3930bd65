/*
 * Finds the containers that list a given component type; the holder template asks once, at Init,
 * and keeps the pointers for look-up.
 */
#include "framework/engine-binding/components/ContainerHolderComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable SingleContainerHolderComponent::Fields() {
    return foundation::TableOf<&SingleContainerHolderComponent::EntityContainer>();
}

std::vector<const EntityContainer*> ContainersWith(const ComponentMaskAndIndex& type) {
    constexpr auto ignored = foundation::typeHash<IgnoreReferenceContainerTagComponent>;
    std::vector<const EntityContainer*> found;
    // LoadAll's order is kept, so it decides what GetFirstOrDefault returns, and which container
    // wins in TryGetContainerByID when two share an index.
    for (const EntityContainer* const container : Assets::Current().LoadAll<EntityContainer>())
        if (container->ContainsComponent(type.TypeHashCode) && !container->ContainsComponent(ignored, true) &&
            !dynamic_cast<const PresetContainer*>(container))
            found.push_back(container);
    return found;
}

}   // namespace Components
