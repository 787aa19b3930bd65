// Copies entities, and makes entities of packed records. No function here initialises the entity that it makes or
// fills: the caller does. A record keeps the types of all packed components and systems, but only the values of keyed
// members.
#pragma once

#include "framework/core/serialization/UnPackEntityResolver.h"

#include <span>

namespace VOSKFramework::Core {

class World;

// The copy has the same ID and a new GUID.
Entity& CopyEntity(const Entity& entity);
Entity& CopyEntity(const Entity& entity, World& world);

std::vector<EntityResolver> GetEntityResolvers(std::span<Entity* const> entities);
void GetEntityResolvers(std::span<Entity* const> entities, std::vector<EntityResolver>& list);   // replaces its content
inline std::vector<EntityResolver> GetResolversFromEntitiesList(std::span<Entity* const> entities) {
    return GetEntityResolvers(entities);
}

// A new entity with the record's GUID. It is named after its container, or else after that GUID.
Entity& GetEntityFromResolver(const EntityResolver& entityResolver, int worldIndex = 0);
std::vector<Entity*> GetEntitiesFromResolvers(std::span<const EntityResolver> entitiesResolvers, int worldIndex = 0);

// Writes the record's components and GUID into the entity. If `forceAdd`, it adds the missing systems too.
void LoadEntityFromResolver(Entity& entity, const EntityResolver& entityResolver, bool forceAdd = true);

// A new entity with a new GUID, named `entityName`, or else after the container. A null container is logged.
Entity* GetEntityFromCoreContainer(const IEntityContainer* container, World& world, std::string_view entityName = {});
Entity* GetEntityFromCoreContainer(const IEntityContainer* container, int worldIndex = 0,
                                   std::string_view entityName = {});
// Like a copy, it gets none of the record's INotCore types, which need an actor.
Entity& GetEntity(UnPackEntityResolver unpackedEntityResolver, World& world);

World& RequireWorld(int worldIndex);   // throws if there is no such world

}   // namespace VOSKFramework::Core
