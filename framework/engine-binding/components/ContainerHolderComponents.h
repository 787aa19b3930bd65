// Components that keep containers for later.
#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/containers/EntityContainer.h"

#include <vector>

namespace Components {

/// [VOSK, Holder] Names one container from which the owner's systems can make an entity later.
class SingleContainerHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    AssetRef<Runhost::EntityContainer> EntityContainer;
};

/// [VOSK, Tag] Keeps a container that lists it out of every BaseContainerHolderComponent; heirs do not inherit this.
class IgnoreReferenceContainerTagComponent final : public BaseComponent {};

std::vector<const EntityContainer*> ContainersWith(const ComponentMaskAndIndex& type);

/// [VOSK, Holder] Collects all containers that list a component T, except presets, for look-up by index.
template <class T> class BaseContainerHolderComponent : public BaseComponent {
public:
    void Init() override { containers = ContainersWith(TypesMap::GetComponentInfo<T>()); }

    const EntityContainer* GetFirstOrDefault() const { return containers.empty() ? nullptr : containers.front(); }
    const EntityContainer* TryGetContainerByID(std::int32_t index) const {
        for (const EntityContainer* const container : containers)
            if (container->ContainerIndex() == index) return container;
        return nullptr;
    }

protected:
    std::vector<const EntityContainer*> containers;
};

}   // namespace Components
