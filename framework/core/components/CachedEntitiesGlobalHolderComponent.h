// Entities that are made once from their container and found again by it.
#pragma once

#include "framework/core/Entity.h"

#include <cstdint>
#include <functional>
#include <unordered_map>

namespace Components {

class CachedEntitiesGlobalHolderComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    Entity* TryGetEntity(std::int32_t containerIndex) const;   // null also when it has ended
    Entity& AddEntityToCache(Entity& entity);                  // by the container that it was filled from
    Entity& GetOrAddEntityToCache(std::int32_t containerIndex, const std::function<Entity&()>& create);
    void Dispose() override { cachedEntities.clear(); }

private:
    std::unordered_map<std::int32_t, AliveEntity> cachedEntities;
};

}   // namespace Components
