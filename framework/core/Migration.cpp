#include "framework/core/Migration.h"

#include "framework/core/Steps.h"
#include "framework/core/World.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/core/serialization/EntitySerializeExtentions.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace VOSKFramework::Core {

void Entity::SetWorld(Core::World& world) { world.MigrateEntityToWorld(*this); }

// Whatever is half started or half ended would leave its listeners behind in the old world.
bool Entity::CanMigrate() const {
    if (isEnding || isAnnounced != IsInited) return false;
    if (!IsInited) return true;
    bool areAllRunning = true;
    ForEachSystem([&](const BaseSystem& system) { areAllRunning &= system.stage == Stage::Running; });
    return areAllRunning && std::cmp_equal(boundSystems, systems.Count());
}

Entity& World::MirgrateEntity(Entity& entity, World&, World& to) {
    to.MigrateEntityToWorld(entity);
    return entity;
}

Entity* World::MirgrateEntity(const foundation::Guid& guid, World& from, World& to) {
    const EntityResolver record = from.TakeEntityFromWorld(guid);
    return record.Components ? &GetEntityFromResolver(record, to.Index()) : nullptr;
}

EntityResolver World::TakeEntityFromWorld(Entity& entity) {
    EntityResolver record = EntityResolver().GetEntityResolver(entity);
    entity.Dispose();
    return record;
}

EntityResolver World::TakeEntityFromWorld(const foundation::Guid& guid) {
    if (Entity* const entity = TryGetEntityByID(guid); Core::IsAlive(entity)) return TakeEntityFromWorld(*entity);
    VOSKDebug::LogError("we dont have needed entity " + guid.Text());
    return {};
}

// The entity swaps slots with a spare entity of the new world. The spare becomes a free slot of the old world. A hook
// that throws doesn't stop the move: the caller hears of it when all systems are bound again.
void World::MigrateEntityToWorld(Entity& entity) {
    World& source = *entity.World;
    if (&source == this || !Core::IsAlive(&entity)) return;
    if (!entity.CanMigrate())
        throw std::logic_error(entity.ID + " can't change its world while it or one of its systems starts or ends");

    Steps steps(entity);
    if (entity.IsInited) {
        for (auto* const component : entity.GetComponentsByType<IBeforeMigrationToWorld>())
            steps.Run([&] { component->BeforeMigration(); });
        entity.ForEachSystem([&](BaseSystem& system) { steps.Run([&] { system.Follow(Moment::BeforeMigration); }); });
        if (!Core::IsAlive(&entity) || entity.World != &source)   // a hook has ended or moved it
            return steps.RethrowFirstError();
        entity.ForEachSystem([&](BaseSystem& system) { steps.Run([&] { entity.Unbind(system); }); });
    }

    Entity& place = GetEntityFromPool("empty");
    entity.ForEachComponent([&](BaseComponent& component) {
        const ComponentMaskAndIndex& type = TypesMap::GetComponentInfo(component);
        Provider(type).Set(place.Index, &component);
        ComponentProvider& old = source.Provider(type);
        old.Set(entity.Index, nullptr);
        if (old.WorldSingle == &component) old.WorldSingle = nullptr;
    });
    {
        const std::scoped_lock lock(guidMutex, source.guidMutex);
        std::swap(Entities[static_cast<std::size_t>(place.Index)],
                  source.Entities[static_cast<std::size_t>(entity.Index)]);
        // Either may know one of the two by a former GUID. Once it has left, this world's mutex guards it no more.
        entitiesByGuid.clear();
        source.entitiesByGuid.clear();
    }
    std::swap(place.Index, entity.Index);
    std::swap(place.World, entity.World);
    std::swap(place.providers, entity.providers);
    source.Forget(entity, place);

    if (!entity.IsInited) return;
    RegisterChange(entity, true);
    RegisterDirtyEntity(entity);
    entity.ForEachComponent([&](BaseComponent& component) { steps.Run([&] { entity.InitComponent(component); }); });
    entity.ForEachComponent([&](BaseComponent& component) { steps.Run([&] { component.AfterInit(); }); });
    for (auto* const component : entity.GetComponentsByType<IAfterMigrationToWorld>())
        steps.Run([&] { component->AfterMigration(); });
    entity.ForEachSystem([&](BaseSystem& system) {
        if (system.IsBound()) return;   // added by a hook above, and already running in this world
        steps.Run([&] { system.Follow(Moment::AfterMigration); });
        // A hook has moved it, or an Inject that replaces all has failed: then the next Init of the entity binds it.
        if (system.IsBound() || !system.self || system.Owner != &entity || !entity.IsInited) return;
        steps.Run([&] {
            entity.Bind(system);
            Entity::Register(system);
        });
        if (!system.IsBound()) steps.Run([&] { entity.RemoveVoskSystem(system); });   // it finds no place in this world
    });
    steps.RethrowFirstError();
}

// Drops every reference of this world to the migrated entity. `place` has taken over its slot.
void World::Forget(Entity& migrated, Entity& place) {
    Entity::Publish(place.IsAlive, false);
    place.ID = "Empty";
    slotsFreeNextFrame.push_back(place.Index);
    for (const auto& filter : filters) filter->UpdateFilter({&place});

    for (Change& change : changes)   // emptied, not erased: SettleChanges may be walking the list
        if (change.entity == &migrated) change.entity = nullptr;
    std::erase(dirtyEntities, &migrated);
    migrated.isDirty = false;
}

}   // namespace VOSKFramework::Core
