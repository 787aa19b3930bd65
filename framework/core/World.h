// One simulation space: a pool of entities, their components by type, and all that finds them.
//
// Changes become known at the end of the frame: filters and entity listeners hear of them, and what was removed is
// really destroyed. The slot of an entity comes free one frame later still.
#pragma once

#include "foundation/Guid.h"
#include "foundation/Ref.h"
#include "foundation/SteadyList.h"
#include "framework/core/Entity.h"
#include "framework/core/Filter.h"
#include "framework/core/collections/ConcurrentQueue.h"
#include "framework/core/updates/GlobalUpdateSystem.h"

#include <atomic>
#include <cstdint>
#include <functional>
#include <memory>
#include <mutex>
#include <set>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace VOSKFramework::Core {

class FastWorld;
struct EntityResolver;

class World {
public:
    static constexpr int StartEntitiesCount = 32;

    explicit World(int index);   // EntityManager makes them
    World(const World&) = delete;
    World& operator=(const World&) = delete;

    void Init();                      // with the entities that serve every world
    void AddToInit(Entity& entity);   // initialised at the end of Init
    void EndFrame();                  // after the late update: settles what the frame has changed
    void Dispose();                   // ends all entities; what they held is freed in the next frame

    // Reaches every system of this world that hears it, unless its entity is paused.
    template <class T> void Command(const T& command);

    // Asks the one system that answers this; it is an error when there is none.
    template <class Answer> Answer Request();
    template <class Answer, class Question> Answer Request(const Question& question);

    Entity& GetEntityFromPool(std::string_view id = "empty");   // empty, with a new GUID

    void MigrateEntityToWorld(Entity& entity);   // from another one: Migration.h
    static Entity& MirgrateEntity(Entity& entity, World& from, World& to);
    // Packs the entity and rebuilds it in the other world, with what its record keeps. Null when there is none.
    static Entity* MirgrateEntity(const foundation::Guid& guid, World& from, World& to);

    // Packs the entity and disposes it. An unknown GUID is logged, and gives the default record.
    EntityResolver TakeEntityFromWorld(Entity& entity);
    EntityResolver TakeEntityFromWorld(const foundation::Guid& guid);

    // ---- the world's one component or system of a type: null when there is none alive ----

    template <class T> T* GetSingleComponent() const {
        return static_cast<T*>(SingleComponent(TypesMap::GetComponentInfo<T>()));
    }
    template <class T> T* GetSingleSystem() {   // T may be a base or an interface
        return dynamic_cast<T*>(SingleSystem(foundation::typeHash<T>, [](const BaseSystem& system, std::int32_t) {
            return dynamic_cast<const T*>(&system) != nullptr;
        }));
    }

    // Whether one is registered, alive or not.
    template <class T> bool IsHaveSingleComponent() const {
        return Registered(TypesMap::GetComponentInfo<T>()) != nullptr;
    }
    bool IsHaveSingleComponent(std::int32_t typeHash) const { return GetEntityBySingleComponent(typeHash) != nullptr; }
    template <class T> Entity* GetEntityBySingleComponent() const {
        return GetEntityBySingleComponent(TypesMap::GetComponentInfo<T>().TypeHashCode);
    }
    Entity* GetEntityBySingleComponent(std::int32_t typeHash) const;
    template <class Tag, class T> T* GetComponentFromSingleTag() const {
        Entity* const entity = GetEntityBySingleComponent<Tag>();
        return entity ? entity->GetComponent<T>() : nullptr;
    }

    // The world adds a system that is an IReactEntity by itself. Remove any other listener before it is destroyed.
    void AddEntityListener(IReactEntity& listener, bool add);

    // ---- queries; a system that asks often takes a filter and keeps it ----

    template <class First, class... Others> EntitiesFilter& GetFilter() {
        return GetFilter(Filter::Get<First, Others...>());
    }
    EntitiesFilter& GetFilter(const Filter& include, const Filter& exclude = {});

    template <class Predicate> Entity* GetEntity(Predicate predicate) const;   // among all slots, pooled ones too
    Entity* TryGetEntityByID(const foundation::Guid& guid);                    // it may have ended already
    template <class T> Entity* TryGetEntityByComponent() const;
    template <class T> std::vector<Entity*> GetEntitiesByComponent() const;   // without those that are not live yet
    template <class T> std::vector<T*> GetActiveComponents() const;
    // Looks on an entity that holds the given component.
    template <class T> T* TryGetSystemFromEntity(std::int32_t componentTypeHash) const;

    Core::FastWorld& FastWorld();   // the light entities of this world: FastEntity.h

    int Index() const { return index; }
    bool IsAlive() const { return isAlive; }
    bool IsInited() const { return isInited; }
    const foundation::Guid& WorldGuid() const { return guid; }

    Core::GlobalUpdateSystem GlobalUpdateSystem;
    ConcurrentQueue<std::function<void()>> QueuedCommands;   // for the end of the frame: CommandQueueManager.h
    std::vector<Entity*> Entities;   // by slot, those in the pool too; slot 0 is never handed out

private:
    friend class BindingReport;
    friend class Entity;
    friend class EntitiesFilter;
    friend class EntityManager;
    friend class InjectedField;
    friend void detail::ListenToWorld(int, BaseSystem&, void*);
    friend void detail::ProvideToWorld(int, BaseSystem&, void*, std::string_view, std::string_view);
    friend void detail::StopListeningToWorld(int, BaseSystem&);

    ComponentProvider& Provider(const ComponentMaskAndIndex& type) const {
        return providers[static_cast<std::size_t>(type.Index)];
    }
    BaseComponent* Registered(const ComponentMaskAndIndex& type) const { return Provider(type).WorldSingle; }
    BaseComponent* SingleComponent(const ComponentMaskAndIndex& type) const;
    // The first system that passes the test. It is remembered under the hash of the type that the test asks for.
    BaseSystem* SingleSystem(std::int32_t typeHash, bool (*isOfType)(const BaseSystem& system, std::int32_t typeHash));
    void AddSingleWorldComponent(BaseComponent& component);
    void* RequestProvider(int message, std::string_view answer, std::string_view question) const;

    void ReportMissingSingle(const SystemInfo& system, const ListedType& type);

    void DisposeEntities(bool alsoQuitTag = true);
    void Free();   // by EntityManager, once the world has ended
    void AddSlots(std::size_t count);
    void RegisterChange(Entity& entity, bool isAdded) { changes.emplace_back(&entity, isAdded); }
    void RegisterDirtyEntity(Entity& entity) {
        if (!entity.isDirty) dirtyEntities.push_back(&entity);
        entity.isDirty = true;
    }
    void SettleChanges();
    void Forget(Entity& migrated, Entity& place);
    void DestroyRemoved();

    const int index;
    std::atomic<bool> isAlive = true;   // asked for by other threads
    std::int64_t lastFrame = 0;         // in which it ended
    bool isInited = false;
    const foundation::Guid guid = foundation::Guid::New();

    std::unique_ptr<ComponentProvider[]> providers;   // by component type
    std::unique_ptr<detail::Listeners[]> listeners;   // by command
    std::vector<detail::Listener> requestProviders;
    std::vector<int> freeSlots, slotsFreeNextFrame;

    struct Change {
        Entity* entity;   // null once it has moved to another world
        bool isAdded;
    };
    std::vector<Change> changes;          // entities added or removed in this frame
    std::vector<Entity*> dirtyEntities;   // entities whose components have changed in this frame
    foundation::SteadyList<IReactEntity*> entityListeners;
    std::vector<std::unique_ptr<EntitiesFilter>> filters;

    // Removed objects may still be running their own code, so they are kept until the frame ends.
    std::vector<foundation::Ref<BaseComponent>> removedComponents;
    std::vector<foundation::Ref<BaseSystem>> removedSystems;

    std::unordered_map<std::int32_t, foundation::Ref<BaseSystem>> singleSystems;
    std::mutex guidMutex;   // held by TryGetEntityByID, and while Entities changes
    std::unordered_map<foundation::Guid, Entity*> entitiesByGuid;     // those that were found
    std::set<std::pair<std::int32_t, std::int32_t>> missingSingles;   // pairs of system and type already reported
    std::vector<Entity*> waitingForInit;
    std::unique_ptr<Core::FastWorld> fastWorld;   // from the first use on
};

// Inlined always: the compiler would keep a call, which costs as much as one reactor.
template <class T> [[gnu::always_inline]] inline void World::Command(const T& command) {
    listeners[static_cast<std::size_t>(detail::messageNumber<T>)].ForEach([&](const detail::Listener& listener) {
        const Entity& owner = *listener.system->Owner;
        if (!owner.IsAlive || owner.IsDisposed || owner.IsPaused) return;
        try {
            static_cast<IReactGlobalCommand<T>*>(listener.reactor)->CommandGlobalReact(command);
        } catch (...) {
            detail::LogFaultOf(&owner);
        }
    });
}

template <class Answer> Answer World::Request() {
    using Provider = IRequestProvider<Answer>;
    void* const provider = RequestProvider(detail::messageNumber<Provider>, foundation::TypeName<Answer>(), {});
    return static_cast<Provider*>(provider)->Request();
}

template <class Answer, class Question> Answer World::Request(const Question& question) {
    using Provider = IRequestProvider<Answer, Question>;
    void* const provider = RequestProvider(detail::messageNumber<Provider>, foundation::TypeName<Answer>(),
                                           foundation::TypeName<Question>());
    return static_cast<Provider*>(provider)->Request(question);
}

template <class Predicate> Entity* World::GetEntity(Predicate predicate) const {
    for (std::size_t i = 0, end = Entities.size(); i < end; ++i)   // the predicate may make entities
        if (Entity* const entity = Entities[i]; predicate(*entity)) return entity;
    return nullptr;
}

template <class T> Entity* World::TryGetEntityByComponent() const {
    return GetEntity([](const Entity& entity) { return entity.ContainsMask<T>(); });
}

template <class T> std::vector<Entity*> World::GetEntitiesByComponent() const {
    std::vector<Entity*> entities;
    for (Entity* const entity : Entities)
        if (entity->IsInited && entity->ContainsMask<T>()) entities.push_back(entity);
    return entities;
}

template <class T> T* World::TryGetSystemFromEntity(std::int32_t componentTypeHash) const {
    T* found = nullptr;
    GetEntity([&](const Entity& entity) {
        found = entity.ContainsMask(componentTypeHash) ? entity.GetSystem<T>() : nullptr;
        return found != nullptr;
    });
    return found;
}

template <class T> std::vector<T*> World::GetActiveComponents() const {
    std::vector<T*> active;
    for (const Entity* const entity : Entities)
        if (T* const component = entity->GetComponent<T>()) active.push_back(component);
    return active;
}

}   // namespace VOSKFramework::Core
