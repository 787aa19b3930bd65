/*
 * Keeps one entity for each container index and hands it out again while it is alive. When the
 * lookup finds none, GetOrAddEntityToCache builds, initialises and stores a new one, which takes
 * the place of an ended entry.
 */
#include "framework/core/components/CachedEntitiesGlobalHolderComponent.h"

namespace Components {

Entity* CachedEntitiesGlobalHolderComponent::TryGetEntity(std::int32_t containerIndex) const {
    const auto found = cachedEntities.find(containerIndex);
    return found == cachedEntities.end() ? nullptr : found->second.Get();
}

Entity& CachedEntitiesGlobalHolderComponent::AddEntityToCache(Entity& entity) {
    cachedEntities[entity.GetContainerIndex()] = &entity;
    return entity;
}

Entity& CachedEntitiesGlobalHolderComponent::GetOrAddEntityToCache(std::int32_t containerIndex,
                                                                   const std::function<Entity&()>& create) {
    if (Entity* const known = TryGetEntity(containerIndex)) return *known;
    // The key is the index that the initialised entity reports, not the argument.
    return AddEntityToCache(create().Init());
}

}   // namespace Components
