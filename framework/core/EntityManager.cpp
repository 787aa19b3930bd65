#include "framework/core/EntityManager.h"

#include "framework/core/serialization/ResolversMap.h"

#include <stdexcept>
#include <string>
#include <utility>

namespace VOSKFramework::Core {

EntityManager::EntityManager(int worldsCount) : resolversMap(std::make_unique<Core::ResolversMap>()) {
    instance = this;
    worlds.Grow(static_cast<std::size_t>(worldsCount) * 2);
    for (int i = 0; i < worldsCount * 2; ++i) freeIndices.push_back(i);
    for (int i = 0; i < worldsCount; ++i) AddWorld();
    ForEachWorld([](World& world) { world.Init(); });
}

EntityManager::~EntityManager() { Dispose(); }

void EntityManager::Dispose() {
    for (std::size_t i = 0; i < worlds.Count(); ++i)   // all stay in reach: dispose hooks may use them, and add others
        if (World* const world = worlds[i]) world->Dispose();
    const std::scoped_lock guard(lock);
    for (std::size_t i = 0; i < worlds.Count(); ++i) worlds[i] = nullptr;
    freeIndices.clear();
    if (instance == this) instance = nullptr;
}

void EntityManager::RecreateInstance() {
    static std::unique_ptr<EntityManager> recreated;
    if (IsAlive()) Current().Dispose();
    recreated = std::make_unique<EntityManager>();
}

World* EntityManager::GetWorld(int index) {
    const EntityManager* const manager = instance;
    const auto place = static_cast<std::size_t>(index);
    return manager && place < manager->worlds.Count() ? manager->worlds[place].load() : nullptr;
}

World& EntityManager::AddWorld() {
    EntityManager& manager = Current();
    const std::scoped_lock guard(manager.lock);
    auto& free = manager.freeIndices;
    while (!free.empty() && GetWorld(free.front())) free.pop_front();   // taken by AddWorld with an index
    if (free.empty()) {
        const int count = static_cast<int>(manager.worlds.Count());
        manager.worlds.Grow(manager.worlds.Count() * 2 + 2);
        for (int i = count; i < static_cast<int>(manager.worlds.Count()); ++i) free.push_back(i);
    }
    const int index = free.front();
    free.pop_front();
    return AddWorld(index);
}

World& EntityManager::AddWorld(int index) {
    EntityManager& manager = Current();
    const std::scoped_lock guard(manager.lock);
    const auto place = static_cast<std::size_t>(index);
    if (place >= manager.worlds.Count())
        throw std::out_of_range("there is no place for a world " + std::to_string(index));
    if (manager.worlds[place]) throw std::logic_error("there is a world " + std::to_string(index) + " already");
    World& world = *manager.owned.emplace_back(std::make_unique<World>(index));
    manager.worlds[place] = &world;
    OnNewWorldAdded.Invoke(world);
    return world;
}

void EntityManager::RemoveWorld(int index, bool dispose) {
    EntityManager& manager = Current();
    const std::scoped_lock guard(manager.lock);
    World* const world = GetWorld(index);
    if (!world) return;
    manager.worlds[static_cast<std::size_t>(index)] = nullptr;
    if (dispose) world->Dispose();
    WorldRemoved.Invoke(*world);
    manager.freeIndices.push_back(index);
}

void EntityManager::OnThreadStartInvoke() { FollowAll(Moment::ThreadStart); }
void EntityManager::OnApplicationExitInvoke() { FollowAll(Moment::ApplicationQuit); }

void EntityManager::FollowAll(Moment moment) {
    ForEachWorld([&](World& world) {
        for (std::size_t i = 0; i < world.Entities.size(); ++i)
            if (world.Entities[i]->IsInited) world.Entities[i]->FollowAll(moment);
    });
}

}   // namespace VOSKFramework::Core
