// Owns the worlds. One manager is the current one, and its worlds are found by their index; world 0 is the default.
#pragma once

#include "foundation/Event.h"
#include "foundation/Guid.h"
#include "framework/core/World.h"
#include "framework/core/collections/GrowingArray.h"

#include <atomic>
#include <cstddef>
#include <deque>
#include <memory>
#include <mutex>
#include <utility>
#include <vector>

namespace VOSKFramework::Core {

class ResolversMap;

class EntityManager {
public:
    static constexpr int AllWorld = -1;

    explicit EntityManager(int worldsCount = 1);
    // Scene objects that go late still read their entity: Dispose ends the worlds, and only this frees what they held.
    ~EntityManager();
    EntityManager(const EntityManager&) = delete;
    EntityManager& operator=(const EntityManager&) = delete;

    void Dispose();
    static void RecreateInstance();   // with one world; not from a hook, since the former worlds may be freed at once

    static bool IsAlive() { return instance != nullptr; }
    static World& Default() { return *worlds[0]; }
    static const Core::ResolversMap& ResolversMap() { return *instance.load()->resolversMap; }
    static World* GetWorld(int index);   // null where there is none

    // Whoever adds a world has it initialised. A removed one ends at once, or with the frame if another thread than the
    // main one removes it. What it held is freed a frame later, and its empty World stays, since others may hold it.
    static World& AddWorld();
    static World& AddWorld(int index);
    static void ResizeWorlds();   // makes twice as many places; AddWorld does so where it needs one
    static void RemoveWorld(int index, bool dispose = true);
    static inline foundation::Event<World&> OnNewWorldAdded, WorldRemoved;

    // A global command to one world or to all of them in turn; dropped where there is no world.
    template <class T> static void Command(const T& command, int world = 0) {
        ForEachWorld([&](World& other) {
            if (world == AllWorld || world == other.Index()) other.Command(command);
        });
    }

    template <class Visit> static void ForEachWorld(Visit visit) {
        for (std::size_t i = 0; i < worlds.Count(); ++i)
            if (World* const world = worlds[i]) visit(*world);
    }

    // ---- what a world has, by its index ----

    template <class T> static T* GetSingleComponent(int worldIndex = 0) {
        World* const world = GetWorld(worldIndex);
        return world ? world->GetSingleComponent<T>() : nullptr;
    }
    template <class T> static T* GetSingleSystem(int worldIndex = 0) {
        World* const world = GetWorld(worldIndex);
        return world ? world->GetSingleSystem<T>() : nullptr;
    }
    static Entity* TryGetEntityByID(const foundation::Guid& guid, int worldIndex = 0) {
        World* const world = GetWorld(worldIndex);
        return world ? world->TryGetEntityByID(guid) : nullptr;
    }
    template <class T> static Entity* TryGetEntityByComponent(int worldIndex = 0);
    template <class T> static Entity* TryGetEntityByComponents(World* world = nullptr) {   // null: the default world
        return (world ? *world : Default()).TryGetEntityByComponent<T>();
    }
    template <class T> static World* TryGetWorld();                               // the first that has a single T
    template <class T> static std::pair<World*, T*> TryGetWorldAndComponent() {   // both null without such a world
        World* const world = TryGetWorld<T>();
        return {world, world ? world->GetSingleComponent<T>() : nullptr};
    }

    static void OnThreadStartInvoke();   // at start-up, on the main thread
    static void OnApplicationExitInvoke();

private:
    friend class World;

    static EntityManager& Current();
    static void FreeRemovedWorlds();
    static void FollowAll(Moment moment);

    static inline std::atomic<EntityManager*> instance = nullptr;
    static inline std::recursive_mutex lock;   // for all changes
    // The current manager's, by index. Never freed, since another thread may look while a manager ends.
    static inline auto& worlds = *new GrowingArray<std::atomic<World*>>;

    std::unique_ptr<const Core::ResolversMap> resolversMap;
    std::vector<World*> owned;   // the removed ones too
    ConcurrentQueue<World*> removed;
    std::deque<int> freeIndices;
};

template <class T> Entity* EntityManager::TryGetEntityByComponent(int worldIndex) {
    Entity* found = nullptr;
    ForEachWorld([&](World& world) {
        if (!found && (worldIndex == AllWorld || worldIndex == world.Index()))
            found = world.TryGetEntityByComponent<T>();
    });
    return found;
}

template <class T> World* EntityManager::TryGetWorld() {
    World* found = nullptr;
    ForEachWorld([&](World& world) {
        if (!found && world.GetSingleComponent<T>()) found = &world;
    });
    return found;
}

}   // namespace VOSKFramework::Core
