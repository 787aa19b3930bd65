// Entities that are made once from their container and found again by it.
#pragma once

#include "framework/core/Entity.h"

#include <cstdint>
#include <functional>
#include <unordered_map>

namespace Components {

/// [VOSK, Holder] Caches one entity for each container, so that callers share it instead of building their own.
class CachedEntitiesGlobalHolderComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    Entity* TryGetEntity(std::int32_t containerIndex) const;   // null if not cached or ended
    Entity& AddEntityToCache(Entity& entity);                  // keyed by its container
    Entity& GetOrAddEntityToCache(std::int32_t containerIndex, const std::function<Entity&()>& create);
    void Dispose() override { cachedEntities.clear(); }

private:
    std::unordered_map<std::int32_t, AliveEntity> cachedEntities;
};

}   // namespace Components
