// Binds the actors of loaded objects to a world.
#pragma once

#include "engine/scene/Prefab.h"
#include "engine/scene/SceneObject.h"
#include "foundation/Task.h"

#include <map>
#include <string>
#include <unordered_map>
#include <vector>

namespace VOSKFramework::Core {
class World;
}

namespace VOSKFramework::Runhost {

// A callback for systems, made when all actors of the same load are initialised.
class IStartOnScene {
public:
    virtual void StartOnScene() = 0;
};

/// [VOSK, Helpers] Loads a prefab and binds all its actors to a world before any of them starts.
struct WorldHelpers {
    // Gives null if the world has ended while the prefab was loading.
    static foundation::Task<engine::SceneObject*> LoadPrefabToWorld(Core::World* world, std::string location);
    // Locations are prefabs in this engine.
    static foundation::Task<engine::SceneObject*> LoadLocationToWorld(Core::World* world, std::string location) {
        return LoadPrefabToWorld(world, std::move(location));
    }
    static foundation::Task<engine::SceneObject*> LoadLocationToWorld(Core::World* world,
                                                                      const engine::Prefab& location) {
        return LoadPrefabToWorld(world, location.Name());
    }
    static void InitGameObjects(Core::World& world, const std::vector<engine::SceneObject*>& objects);
};

// Erases the entries of a map whose handle has lost its object.
template <class Map> void RemoveDestroyedValues(Map& handles) {
    std::erase_if(handles, [](const auto& entry) { return !entry.second; });
}

}   // namespace VOSKFramework::Runhost
