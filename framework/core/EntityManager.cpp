#include "framework/core/EntityManager.h"

#include "framework/core/serialization/ResolversMap.h"

#include <stdexcept>
#include <string>
#include <utility>

namespace VOSKFramework::Core {

EntityManager::EntityManager(int worldsCount) : resolversMap(std::make_unique<Core::ResolversMap>()) {
    instance = this;
    worlds.resize(static_cast<std::size_t>(worldsCount) * 2);
    for (int i = 0; i < worldsCount * 2; ++i) freeIndices.push_back(i);
    for (int i = 0; i < worldsCount; ++i) AddWorld();
    ForEachWorld([](World& world) { world.Init(); });
}

EntityManager::~EntityManager() { Dispose(); }

void EntityManager::Dispose() {
    for (const auto& world : worlds)   // keep all reachable: dispose hooks may use the default world
        if (world) world->Dispose();
    for (auto& world : worlds)
        if (world) ended.push_back(std::move(world));
    freeIndices.clear();
    if (instance == this) instance = nullptr;
}

void EntityManager::RecreateInstance() {
    static std::unique_ptr<EntityManager> recreated;
    if (instance) instance->Dispose();
    recreated = std::make_unique<EntityManager>();
}

World* EntityManager::GetWorld(int index) {
    const auto place = static_cast<std::size_t>(index);
    return place < instance->worlds.size() ? instance->worlds[place].get() : nullptr;
}

World& EntityManager::AddWorld() {
    EntityManager& manager = *instance;
    const std::scoped_lock guard(manager.lock);
    auto& free = manager.freeIndices;
    while (!free.empty() && GetWorld(free.front())) free.pop_front();   // taken by AddWorld with an index
    if (free.empty()) {
        const int count = static_cast<int>(manager.worlds.size());
        manager.worlds.resize(manager.worlds.size() * 2 + 2);
        for (int i = count; i < static_cast<int>(manager.worlds.size()); ++i) free.push_back(i);
    }
    const int index = free.front();
    free.pop_front();
    return AddWorld(index);
}

World& EntityManager::AddWorld(int index) {
    EntityManager& manager = *instance;
    const std::scoped_lock guard(manager.lock);
    auto& place = manager.worlds.at(static_cast<std::size_t>(index));
    if (place) throw std::logic_error("there is a world " + std::to_string(index) + " already");
    place = std::make_unique<World>(index);
    World& world = *place;
    OnNewWorldAdded.Invoke(world);
    return world;
}

void EntityManager::RemoveWorld(int index, bool dispose) {
    EntityManager& manager = *instance;
    const std::scoped_lock guard(manager.lock);
    if (!GetWorld(index)) return;
    World& world = *manager.ended.emplace_back(std::move(manager.worlds[static_cast<std::size_t>(index)]));
    if (dispose) world.Dispose();
    WorldRemoved.Invoke(world);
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
