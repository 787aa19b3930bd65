// Components that keep containers for later.
#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/containers/EntityContainer.h"

#include <vector>

namespace Components {

class SingleContainerHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    AssetRef<Runhost::EntityContainer> EntityContainer;
};

// In a container's own list it keeps that one out of the collections below.
class IgnoreReferenceContainerTagComponent final : public BaseComponent {};

std::vector<const EntityContainer*> ContainersWith(const ComponentMaskAndIndex& type);

// Holds every container that lists a T, but presets: `class X final : public BaseContainerHolderComponent<TTag>`.
template <class T> class BaseContainerHolderComponent : public BaseComponent {
public:
    void Init() override { containers = ContainersWith(TypesMap::GetComponentInfo<T>()); }

    const EntityContainer* TryGetContainerByID(std::int32_t index) const {
        for (const EntityContainer* const container : containers)
            if (container->ContainerIndex() == index) return container;
        return nullptr;
    }

protected:
    std::vector<const EntityContainer*> containers;
};

}   // namespace Components
