/*
 * Converts between designer containers and packed entity records. GetEntityResolver packs a
 * container without making an entity. The two coroutines go the other way: they read the
 * container's name from the record's ActorContainerID, load that container, build an entity or
 * actor from it, and then apply the record on top.
 */
#include "framework/engine-binding/containers/SerializeExtentions.h"

#include "framework/core/EntityManager.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/serialization/EntitySerializeExtentions.h"
#include "framework/core/serialization/ResolversMap.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "framework/engine-binding/containers/UnpackContainer.h"

namespace VOSKFramework::Runhost {

using Core::EntityResolver;
using foundation::Task;

namespace {

std::optional<std::string> ContainerOf(const EntityResolver& entityResolver) {
    const Core::UnPackEntityResolver unpacked(entityResolver);
    const auto* const id = unpacked.TryGetComponent<Components::ActorContainerID>();
    // Copies the name out, because the unpacked components are local to this function.
    return id ? std::optional(id->ID) : std::nullopt;
}

}   // namespace

EntityResolver GetEntityResolver(const EntityContainer& entityContainer) {
    const Core::ResolversMap& map = Core::EntityManager::ResolversMap();
    const UnpackContainer unpacked(entityContainer);
    // Both lists are created up front, so push_back has a vector to fill and an empty container
    // still gives present, empty lists.
    EntityResolver record{.Systems{std::in_place}, .Components{std::in_place}};
    for (const auto& component : unpacked.Components)
        record.Components->push_back(map.GetComponentContainer(*component));
    for (const auto& system : unpacked.Systems) record.Systems->push_back(map.GetSystemContainer(*system));
    return record;
}

// The record is taken by value because the coroutine still needs it after the wait, when a
// caller's temporary would be gone.
Task<Core::Entity*> GetEntityFromResolver(EntityResolver entityResolver, bool needInitFromContainer, bool needForceAdd,
                                          int worldIndex) {
    const auto name = ContainerOf(entityResolver);
    if (!name) co_return nullptr;
    const Core::AliveEntity entity = &Core::Entity::Get(Core::RequireWorld(worldIndex), *name);
    if (needInitFromContainer) {
        try {
            const auto* const container = co_await engine::Assets::Current().LoadLater<EntityContainer>(*name);
            // The entity exists before the load starts, so other code can end it during the wait;
            // the pointer must not be used before this check.
            if (!entity.IsAlive()) throw std::runtime_error(*name + " ended while its container was loading");
            container->Init(*entity.Entity);
            // Comes after Init, so that the record is applied to what the container has set up.
            Core::LoadEntityFromResolver(*entity.Entity, entityResolver, needForceAdd);
        } catch (...) {
            // Reached after a failed load, Init or record. The test avoids disposing an entity
            // that has already ended.
            if (entity.IsAlive()) entity.Entity->Dispose();
            throw;
        }
    }
    entity.Entity->SetGuid(entityResolver.Guid);
    co_return entity.Entity;
}

Task<Actor*> GetActorFromResolver(EntityResolver entityResolver, bool needForceAdd, int worldIndex) {
    const auto name = ContainerOf(entityResolver);
    if (!name) co_return nullptr;
    const auto* const container = co_await engine::Assets::Current().LoadLater<EntityContainer>(*name);
    // Made after the wait, so a failed load leaves no actor to remove.
    Actor& actor = MakeActor(*container, &Core::RequireWorld(worldIndex));
    Core::LoadEntityFromResolver(*actor.Entity(), entityResolver, needForceAdd);
    co_return &actor;
}

}   // namespace VOSKFramework::Runhost
