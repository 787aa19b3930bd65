// Fills fast entities (framework/core/FastEntity.h) from containers.
#pragma once

#include "framework/core/FastEntity.h"

namespace VOSKFramework::Runhost {

class EntityContainer;

// A component that has a value form for fast entities. Other components of a container are skipped.
class IHaveFastComponent {
public:
    virtual void AddComponentToFastEntity(const Core::FastEntity& fastEntity) const = 0;
};

void AddComponentsToFastEntity(const EntityContainer& container, const Core::FastEntity& fastEntity);
Core::FastEntity GetFastEntityFromContainer(const EntityContainer& container, Core::World& world);

}   // namespace VOSKFramework::Runhost
