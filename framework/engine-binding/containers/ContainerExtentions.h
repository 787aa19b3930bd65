// Fills fast entities (framework/core/FastEntity.h) from containers.
#pragma once

#include "framework/core/FastEntity.h"

namespace VOSKFramework::Runhost {

class EntityContainer;

// These skip the components that have no converter in VOSKComponentToFastComponent.
void AddComponentsToFastEntity(const EntityContainer& container, const Core::FastEntity& fastEntity);
Core::FastEntity GetFastEntityFromContainer(const EntityContainer& container, Core::World& world);

}   // namespace VOSKFramework::Runhost
