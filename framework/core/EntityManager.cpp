#include "framework/core/EntityManager.h"

#include "foundation/Clock.h"
#include "foundation/Log.h"
#include "framework/core/FastEntity.h"
#include "framework/core/serialization/ResolversMap.h"

#include <algorithm>
#include <stdexcept>
#include <string>
#include <utility>

namespace VOSKFramework::Core {

namespace {

// None is ever freed: another thread may hold a world that has ended.
std::deque<World>& AllWorlds() {
    static auto& all = *new std::deque<World>;
    return all;
}

}   // namespace

EntityManager::EntityManager(int worldsCount) : resolversMap(std::make_unique<Core::ResolversMap>()) {
    {
        const std::scoped_lock guard(lock);
        instance = this;
        for (std::size_t i = 0; i < worlds.Count(); ++i) worlds[i] = nullptr;
        worlds.Resize(static_cast<std::size_t>(worldsCount));
        ResizeWorlds();
        for (int i = 0; i < worldsCount; ++i) AddWorld();
    }
    ForEachWorld([](World& world) { world.Init(); });
}

EntityManager::~EntityManager() {
    Dispose();
    for (World* const world : owned) world->Free();
}

void EntityManager::Dispose() {
    if (instance == this) {
        // All stay in reach: hooks may use them, and add others. What they make in one walk ends in the next, while
        // there still is a manager. The quit tags end in the second.
        ForEachWorld([](World& world) { world.DisposeEntities(false); });
        ForEachWorld([](World& world) { world.DisposeEntities(); });
        ForEachWorld([](World& world) { world.Dispose(); });
        const std::scoped_lock guard(lock);
        for (std::size_t i = 0; i < worlds.Count(); ++i) worlds[i] = nullptr;
        instance = nullptr;
    }
    for (World* const world : owned) world->Dispose();   // also those out of reach
}

void EntityManager::RecreateInstance() {
    static std::unique_ptr<EntityManager> recreated;
    if (IsAlive()) Current().Dispose();
    recreated = std::make_unique<EntityManager>();
}

EntityManager& EntityManager::Current() {
    if (EntityManager* const manager = instance) return *manager;
    throw std::logic_error("there is no EntityManager, or no longer");
}

World* EntityManager::GetWorld(int index) {
    const auto place = static_cast<std::size_t>(index);
    return place < worlds.Count() ? worlds[place].load() : nullptr;
}

World& EntityManager::AddWorld() {
    const std::scoped_lock guard(lock);
    auto& free = Current().freeIndices;
    while (!free.empty() && GetWorld(free.front())) free.pop_front();   // taken by AddWorld with an index
    if (free.empty()) ResizeWorlds();
    const int index = free.front();
    free.pop_front();
    return AddWorld(index);
}

World& EntityManager::AddWorld(int index) {
    const std::scoped_lock guard(lock);
    EntityManager& manager = Current();
    if (index < 0) throw std::out_of_range("there is no place for a world " + std::to_string(index));
    if (GetWorld(index)) throw std::logic_error("there is a world " + std::to_string(index) + " already");
    const auto place = static_cast<std::size_t>(index);
    while (place >= worlds.Count()) ResizeWorlds();
    World& world = AllWorlds().emplace_back(index);
    manager.owned.push_back(&world);
    worlds[place] = &world;
    OnNewWorldAdded.InvokeGuarded("a new world", world);
    return world;
}

void EntityManager::ResizeWorlds() {
    const std::scoped_lock guard(lock);
    auto& free = Current().freeIndices;
    worlds.Resize(std::max<std::size_t>(worlds.Count(), 1) * 2);
    free.clear();
    for (std::size_t i = 0; i < worlds.Count(); ++i)
        if (!worlds[i]) free.push_back(static_cast<int>(i));
}

void EntityManager::RemoveWorld(int index, bool dispose) {
    const std::scoped_lock guard(lock);
    World* const world = GetWorld(index);
    if (!world) return;
    EntityManager& manager = Current();
    worlds[static_cast<std::size_t>(index)] = nullptr;
    if (dispose) {
        if (IsMainThread()) world->Dispose();
        manager.removed.TryAdd(world);
    }
    WorldRemoved.InvokeGuarded("a removed world", *world);
    manager.freeIndices.push_back(index);
}

// As a frame ends. A world that has ended in this one is left for the next: its systems may still be running, and scene
// objects that go with it still read their entities.
void EntityManager::FreeRemovedWorlds() {
    EntityManager* const manager = instance;
    for (int left = manager ? manager->removed.Count() : 0; left > 0; --left) {
        World* const world = *manager->removed.TryTake();
        world->Dispose();   // another thread has removed it
        if (world->lastFrame == foundation::Clock::Frame())
            manager->removed.TryAdd(world);
        else
            world->Free();
    }
}

void EntityManager::OnThreadStartInvoke() { FollowAll(Moment::ThreadStart); }
void EntityManager::OnApplicationExitInvoke() { FollowAll(Moment::ApplicationQuit); }

void EntityManager::FollowAll(Moment moment) {
    ForEachWorld([&](World& world) {
        for (std::size_t i = 0; i < world.Entities.size(); ++i)
            if (Entity& entity = *world.Entities[i]; entity.IsInited)
                foundation::Log::Guard(entity.NameInLog(), [&] { entity.FollowAll(moment); });
    });
}

}   // namespace VOSKFramework::Core
