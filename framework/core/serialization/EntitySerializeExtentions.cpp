/*
 * Entities travel here as packed records: one is packed into an EntityResolver, unpacked as an
 * IEntityContainer, and poured into an entity obtained from the target world. Containers written
 * in code take the same last step through Fill. The functions that take a record also set its GUID
 * on the entity, while copies and container entities keep the one they were made with.
 */
#include "framework/core/serialization/EntitySerializeExtentions.h"

#include "framework/core/EntityManager.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/serialization/INotCore.h"
#include "framework/core/serialization/ResolversMap.h"

namespace VOSKFramework::Core {

namespace {

Entity& Fill(World& world, std::string_view name, const IEntityContainer& container) {
    Entity& entity = Entity::Get(world, name);
    container.Init(entity);
    return entity;
}

}   // namespace

World& RequireWorld(int worldIndex) {
    World* const world = EntityManager::GetWorld(worldIndex);
    if (!world) throw std::out_of_range("there is no world " + std::to_string(worldIndex));
    return *world;
}

Entity& CopyEntity(const Entity& entity) { return CopyEntity(entity, *entity.World); }

Entity& CopyEntity(const Entity& entity, World& world) {
    // The source is packed and unpacked before Fill asks for the new entity, so an error in either
    // step leaves the target world as it was.
    return Fill(world, entity.ID, UnPackEntityResolver(EntityResolver().GetEntityResolver(entity)));
}

std::vector<EntityResolver> GetEntityResolvers(std::span<Entity* const> entities) {
    std::vector<EntityResolver> list;
    GetEntityResolvers(entities, list);
    return list;
}

void GetEntityResolvers(std::span<Entity* const> entities, std::vector<EntityResolver>& list) {
    list.clear();
    for (const Entity* const entity : entities) list.push_back(EntityResolver().GetEntityResolver(*entity));
}

Entity& GetEntityFromResolver(const EntityResolver& entityResolver, int worldIndex) {
    const UnPackEntityResolver unpacked(entityResolver);
    const auto* const id = unpacked.TryGetComponent<Components::ActorContainerID>();
    // The world is looked up before Fill starts, so a wrong index throws before an entity exists.
    Entity& entity = Fill(RequireWorld(worldIndex), id ? id->ID : entityResolver.Guid.Text(), unpacked);
    entity.SetGuid(entityResolver.Guid);
    return entity;
}

std::vector<Entity*> GetEntitiesFromResolvers(std::span<const EntityResolver> entitiesResolvers, int worldIndex) {
    std::vector<Entity*> entities;
    for (const EntityResolver& record : entitiesResolvers)
        entities.push_back(&GetEntityFromResolver(record, worldIndex));
    return entities;
}

void LoadEntityFromResolver(Entity& entity, const EntityResolver& entityResolver, bool forceAdd) {
    // Both lists are dereferenced below. Checking them first means that an incomplete record
    // throws while the entity is still unchanged.
    entityResolver.RequireLists();
    const ResolversMap& map = EntityManager::ResolversMap();
    // Missing components are added whatever `forceAdd` says. For them it only decides the order:
    // true fills the component before adding it, false adds it first and then writes the values.
    for (const ResolverDataContainer& container : *entityResolver.Components)
        map.LoadComponentFromContainer(container, entity, forceAdd);
    if (forceAdd) {
        for (const ResolverDataContainer& container : *entityResolver.Systems) {
            if (const auto system = map.GetSystemFromContainer(container))
                entity.AddVoskSystem(system);
            else
                VOSKDebug::LogWarning("we have null system at " + entityResolver.Guid.Text());
        }
    }
    entity.SetGuid(entityResolver.Guid);
}

Entity* GetEntityFromCoreContainer(const IEntityContainer* container, World& world, std::string_view entityName) {
    // The name may be a view of the temporary string from ContainerID(). That string lives until
    // the full expression ends, so the choice must stay inside the call to Fill.
    if (container) return &Fill(world, entityName.empty() ? container->ContainerID() : entityName, *container);
    VOSKDebug::LogError("container is null");
    return nullptr;
}

Entity* GetEntityFromCoreContainer(const IEntityContainer* container, int worldIndex, std::string_view entityName) {
    return GetEntityFromCoreContainer(container, RequireWorld(worldIndex), entityName);
}

Entity& GetEntity(UnPackEntityResolver unpackedEntityResolver, World& world) {
    // The parts are tested by their run-time class. The argument was passed by value, so erasing
    // shortens only this function's own lists.
    const auto isOfTheScene = [](const auto& part) { return dynamic_cast<const INotCore*>(part.get()) != nullptr; };
    std::erase_if(unpackedEntityResolver.Components, isOfTheScene);
    std::erase_if(unpackedEntityResolver.Systems, isOfTheScene);
    return Fill(world, unpackedEntityResolver.ContainerID(), unpackedEntityResolver);
}

}   // namespace VOSKFramework::Core
