// A container as plain components and systems, for whoever describes an entity without making one.
#pragma once

#include "framework/engine-binding/containers/EntityContainer.h"

namespace VOSKFramework::Runhost {

struct UnpackContainer {
    explicit UnpackContainer(const EntityContainer& container);

    // Hands them to an entity that is not live yet, but for those that it has. Serves one entity.
    void InitEntity(Core::Entity& entity) const;

    std::vector<foundation::Ref<Core::BaseComponent>> Components;   // with the container's name among them
    std::vector<foundation::Ref<Core::BaseSystem>> Systems;
};

}   // namespace VOSKFramework::Runhost
