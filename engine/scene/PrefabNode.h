#pragma once

#include "engine/scene/SceneObject.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {

// An object of a prefab, with all that it inherits merged in.
struct PrefabNode {
    std::string name;
    std::string path;   // from the prefab's name down, for the log
    int layer = 0;
    bool isActive = true;
    std::optional<glm::vec3> position, rotation, scale;
    std::vector<std::unique_ptr<Behaviour>> behaviours;
    std::vector<PrefabNode> children;
    std::vector<std::function<void(const PrefabNode&)>> checks;   // for its behaviours, and links that start here

    template <class T> const T* Get() const {
        for (const auto& behaviour : behaviours)
            if (const T* found = dynamic_cast<const T*>(behaviour.get())) return found;
        return nullptr;
    }
};

}   // namespace engine
