// An entity is a slot of a world that holds components (data) and systems (behaviour).
//
// The life of an entity: taken from the pool (Entity::Get), filled with components and systems, made live by Init,
// ended by Dispose. Its object is used again for another one later, perhaps in another world, and is never freed: what
// links to an entity beyond this frame is an AliveEntity, tested before each use.
#pragma once

#include "foundation/Guid.h"
#include "foundation/Ref.h"
#include "foundation/SteadyList.h"
#include "framework/core/ComponentProvider.h"
#include "framework/core/collections/VOSKPooledArray.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/types/TypesMap.h"

#include <atomic>
#include <bitset>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Components {
class IsDeadTagComponent;
}

namespace VOSKFramework::Core {

class Entity;
class IntHashSet;
class Steps;
class World;
struct Filter;

// A weak link to an entity. It turns dead when the entity ends, and stays dead when the slot is reused.
struct AliveEntity {
    Core::Entity* Entity = nullptr;
    int Generation = 0;

    AliveEntity() = default;
    AliveEntity(Core::Entity* entity);

    bool IsAlive() const;
    Core::Entity* Get() const { return IsAlive() ? Entity : nullptr; }

    // Compares only the Entity object, which is used again: a dead link equals one to the object's next entity.
    friend bool operator==(const AliveEntity& a, const AliveEntity& b) { return a.Entity == b.Entity; }
};

class alignas(64) Entity final {   // the hot members share one cache line
public:
    static Entity& Get(std::string_view id);   // from the default world
    static Entity& Get(Core::World& world, std::string_view id);
    Entity(const Entity&) = delete;
    Entity& operator=(const Entity&) = delete;

    Entity& Init();
    void Pause();
    void UnPause();
    // Ends the entity even if a hook throws; the first exception then reaches the caller.
    void Dispose();
    void Clean();   // removes every component and system; the entity lives on
    // Adds the components and systems, then initialises. Unless additive, it disposes of the present ones first.
    void Inject(const std::vector<foundation::Ref<BaseComponent>>& addedComponents,
                const std::vector<foundation::Ref<BaseSystem>>& addedSystems, bool isAdditive = false);
    void VoskDestroy();                  // together with its view
    void RunhostPart();                  // only the view
    void SetWorld(Core::World& world);   // moves it there with all that it has

    // Reaches the systems of this entity, unless it is paused or gone.
    template <class T> void Command(const T& command);

    // ---- components: GetComponent gives null for a type that the entity does not hold ----
    // An ended entity accepts nothing: adding returns a detached component that is valid until the frame ends.

    template <class T> T* GetComponent() const { return static_cast<T*>(Held(TypesMap::GetComponentInfo<T>())); }
    template <class T> T& AddComponent() { return static_cast<T&>(Attach(TypesMap::GetComponentInfo<T>(), nullptr)); }
    template <class T> T& AddComponent(foundation::Ref<T> component) {
        return static_cast<T&>(Attach(TypesMap::GetComponentInfo<T>(), std::move(component)));
    }
    template <class T> T& GetOrAddComponent() {
        T* const held = GetComponent<T>();
        return held ? *held : AddComponent<T>();
    }
    template <class T> T& GetOrAddComponent(foundation::Ref<T> component) {   // the held one, or else the given one
        T* const held = GetComponent<T>();
        return held ? *held : AddComponent<T>(std::move(component));
    }
    template <class T> void RemoveComponent() { Detach(TypesMap::GetComponentInfo<T>()); }

    BaseComponent* GetComponent(std::int32_t typeHash) const;
    BaseComponent& AddComponent(foundation::Ref<BaseComponent> component);
    BaseComponent& AddComponent(const ComponentMaskAndIndex& type, foundation::Ref<BaseComponent> component) {
        return Attach(type, std::move(component));
    }
    void RemoveComponent(std::int32_t typeHash);

    template <class T> bool ContainsMask() const {
        return mask[static_cast<std::size_t>(TypesMap::GetComponentInfo<T>().Index)];
    }
    bool ContainsMask(std::int32_t typeHash) const { return GetComponent(typeHash) != nullptr; }
    bool ContainsMask(const Filter& all) const;
    bool ContainsAnyFromMask(const Filter& any) const;
    bool ContainsMask(const IntHashSet& all) const;
    bool ContainsAnyFromMask(const IntHashSet& any) const;

    // In the order in which they were added. The visitor may add and remove components.
    template <class Visit> void ForEachComponent(Visit visit) const {
        components.ForEach([&](BaseComponent* component) { visit(*component); });
    }
    // The components that are a T, which may be a base or an interface.
    template <class T> std::vector<T*> GetComponentsByType() const;
    template <class T> Helpers::VOSKPooledArray<T*> GetComponentsOfTypePooled() const;
    template <class T> T* GetComponentTypeOf() const;

    // ---- systems: one of each type, in the order in which they were added ----

    // False for a duplicate type or an ended entity. A system that is still on another entity is an error.
    bool AddVoskSystem(foundation::Ref<BaseSystem> system);
    bool RemoveVoskSystem(BaseSystem& system);
    template <class T> bool RemoveVoskSystem();
    template <class T> T* GetSystem() const;   // the first that is a T
    template <class Visit> void ForEachSystem(Visit visit) const {
        systems.ForEach([&](BaseSystem* system) { visit(*system); });
    }

    void GenerateGuid() { SetGuid(foundation::Guid::New()); }
    void SetGuid(const foundation::Guid& guid) { GUID.ChangeShared(guid); }
    std::string_view ContainerID() const;     // the name of the container that it was filled from
    std::int32_t GetContainerIndex() const;   // its hash, 0 for an entity without one
    // The ID, which for an actor is the name of its view, and the container if that has another name.
    std::string NameInLog() const;

    Core::World* World = nullptr;
    int Index = 0;        // its slot in the world
    int Generation = 0;   // how many entities this slot has been
    bool IsAlive = false, IsInited = false, IsPaused = false, IsDisposed = false;

private:
    friend class Core::World;
    friend class BindingReport;
    friend class EntitiesFilter;
    friend class EntityManager;
    friend class InjectedField;
    friend void detail::ListenToOwner(int command, BaseSystem& system, void* reactor);

    using Stage = BaseSystem::Stage;

    Entity() = default;
    ComponentProvider& Provider(const ComponentMaskAndIndex& type) const {
        return providers[static_cast<std::size_t>(type.Index)];
    }
    BaseComponent* Held(const ComponentMaskAndIndex& type) const { return Provider(type).Get(Index); }
    BaseComponent& Attach(const ComponentMaskAndIndex& type, foundation::Ref<BaseComponent> component);
    [[noreturn]] void ThrowStillAttached(const ListedType& type, const Entity& holder) const;
    BaseComponent& Replace(const BaseComponent& replaced, foundation::Ref<BaseComponent> replacement);
    void Detach(const ComponentMaskAndIndex& type);
    void InitComponent(BaseComponent& component);
    void InitComponents();
    void InitSystem(BaseSystem& system);
    void Bind(BaseSystem& system);
    static void Register(BaseSystem& system);
    void Unbind(BaseSystem& system);
    void Withdraw(BaseSystem& system);
    void StartOnLiveEntity(BaseSystem& system);
    void RunBeforeDispose(Steps& teardown);
    void ReleaseAll(Steps& teardown);
    void Release(BaseComponent& component);
    void Release(BaseSystem& system);
    void FollowAll(Moment moment);
    bool CanMigrate() const;
    // For IsAlive and IsDisposed, which World::TryGetEntityByID reads on any thread.
    static void Publish(bool& flag, bool value) { std::atomic_ref(flag).store(value, std::memory_order_relaxed); }
    bool IsPublishedAlive() {
        return std::atomic_ref(IsAlive).load(std::memory_order_relaxed) &&
               !std::atomic_ref(IsDisposed).load(std::memory_order_relaxed);
    }

    bool isDirty = false;
    bool isAnnounced = false;                 // Init has told the world of it
    bool isEnding = false;                    // Dispose is running, or an Inject that replaces all
    int newComponents = 0;                    // not initialised yet
    int boundSystems = 0;                     // also one that is off the list while it starts or leaves
    ComponentProvider* providers = nullptr;   // the world's table of providers
    detail::Listeners listeners;
    std::bitset<maxComponentTypes> mask;
    mutable foundation::SteadyList<BaseComponent*> components;
    mutable foundation::SteadyList<BaseSystem*> systems;

public:                      // last, to keep the hot members above together
    foundation::Guid GUID;   // changed by SetGuid only: other threads look for it
    std::string ID;
};

// True for an entity that is alive and not being disposed. Null is accepted.
inline bool IsAlive(const Entity* entity) { return entity && entity->IsAlive && !entity->IsDisposed; }
inline bool IsAlive(const Entity* entity, int generation) {
    return entity && entity->IsAlive && entity->Generation == generation;
}

inline bool IsAliveAndNotDead(const Entity* entity) {
    return IsAlive(entity) && !entity->ContainsMask<Components::IsDeadTagComponent>();
}
inline bool IsAliveAndNotDead(const AliveEntity& link) {
    return link.IsAlive() && !link.Entity->ContainsMask<Components::IsDeadTagComponent>();
}

inline AliveEntity::AliveEntity(Core::Entity* entity)
    : Entity(entity), Generation(Core::IsAlive(entity) ? entity->Generation : 0) {}
inline bool AliveEntity::IsAlive() const { return Core::IsAlive(Entity, Generation); }

// Inlined for speed, like World::Command.
template <class T> [[gnu::always_inline]] inline void Entity::Command(const T& command) {
    if (IsPaused || !IsAlive || IsDisposed) return;
    listeners.ForEach([&](const detail::Listener& listener) {
        if (listener.message != detail::messageNumber<T>) return;
        try {
            static_cast<IReactCommand<T>*>(listener.reactor)->CommandReact(command);
        } catch (...) {
            detail::LogFaultOf(this);
        }
    });
}

template <class T> std::vector<T*> Entity::GetComponentsByType() const {
    std::vector<T*> found;
    ForEachComponent([&](BaseComponent& component) {
        if (auto* const match = dynamic_cast<T*>(&component)) found.push_back(match);
    });
    return found;
}

template <class T> Helpers::VOSKPooledArray<T*> Entity::GetComponentsOfTypePooled() const {
    auto found = Helpers::VOSKPooledArray<T*>::GetArray(static_cast<int>(components.Count()));
    ForEachComponent([&](BaseComponent& component) {
        if (auto* const match = dynamic_cast<T*>(&component)) found.Add(match);
    });
    return found;
}

template <class T> T* Entity::GetComponentTypeOf() const {
    T* found = nullptr;
    ForEachComponent([&](BaseComponent& component) {
        if (!found) found = dynamic_cast<T*>(&component);
    });
    return found;
}

template <class T> T* Entity::GetSystem() const {
    T* found = nullptr;
    ForEachSystem([&](BaseSystem& system) {
        if (!found) found = dynamic_cast<T*>(&system);
    });
    return found;
}

template <class T> bool Entity::RemoveVoskSystem() {
    T* const found = GetSystem<T>();
    return found && RemoveVoskSystem(*dynamic_cast<BaseSystem*>(found));
}

}   // namespace VOSKFramework::Core

template <> struct std::hash<VOSKFramework::Core::AliveEntity> {
    std::size_t operator()(const VOSKFramework::Core::AliveEntity& link) const noexcept {
        return std::hash<VOSKFramework::Core::Entity*>()(link.Entity);
    }
};
