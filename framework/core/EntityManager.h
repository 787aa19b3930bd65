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
    // Scene objects that go late still read their entity: Dispose ends the worlds, and only this frees them.
    ~EntityManager();
    EntityManager(const EntityManager&) = delete;
    EntityManager& operator=(const EntityManager&) = delete;

    void Dispose();
    static void RecreateInstance();   // with one world

    static bool IsAlive() { return instance != nullptr; }
    static World& Default() { return *Current().worlds[0]; }
    static const Core::ResolversMap& ResolversMap() { return *Current().resolversMap; }
    static World* GetWorld(int index);   // null where there is none

    // These may come from any thread. Whoever adds a world has it initialised, but on the main thread, where all
    // belongs that a world holds:
    //     world.GlobalUpdateSystem.ExecuteInUpdate().ExecuteAction([&world] { world.Init(); });
    // An initialised world is removed there too.
    static World& AddWorld();
    static World& AddWorld(int index);
    static void RemoveWorld(int index, bool dispose = true);
    static inline foundation::Event<World&> OnNewWorldAdded, WorldRemoved;

    // A global command to one world or to all of them in turn; dropped where there is no world.
    template <class T> static void Command(const T& command, int world = 0) {
        ForEachWorld([&](World& other) {
            if (world == AllWorld || world == other.Index()) other.Command(command);
        });
    }

    template <class Visit> static void ForEachWorld(Visit visit) {
        const EntityManager& manager = Current();   // a visitor may dispose it
        for (std::size_t i = 0; i < manager.worlds.Count(); ++i)
            if (World* const world = manager.worlds[i]) visit(*world);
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
    static EntityManager& Current() { return *instance; }
    static void FollowAll(Moment moment);

    static inline std::atomic<EntityManager*> instance = nullptr;

    std::unique_ptr<const Core::ResolversMap> resolversMap;
    GrowingArray<std::atomic<World*>> worlds;    // by index
    std::recursive_mutex lock;                   // for all changes
    std::vector<std::unique_ptr<World>> owned;   // the removed ones too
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
