// Brings objects into a world whose actors were made without one.
#pragma once

#include "engine/scene/SceneObject.h"
#include "foundation/Task.h"

#include <string>
#include <vector>

namespace VOSKFramework::Core {
class World;
}

namespace VOSKFramework::Runhost {

// For systems: all actors that came together with this one are live.
class IStartOnScene {
public:
    virtual void StartOnScene() = 0;
};

struct WorldHelpers {
    // A location is a prefab like any other.
    static foundation::Task<engine::SceneObject*> LoadPrefabToWorld(Core::World& world, std::string location);
    static void InitGameObjects(Core::World& world, const std::vector<engine::SceneObject*>& objects);
};

}   // namespace VOSKFramework::Runhost
