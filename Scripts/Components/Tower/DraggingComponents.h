// Taking blocks in the hand, to reorder or to sell them.
#pragma once

#include "engine/scene/Bounds.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"

#include <string>

#include <glm/vec3.hpp>

namespace Components {

// How a block shows that it is held.
class DraggingSettingsComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    glm::vec3 Scale{1.3f};
    std::string layer;   // a sorting layer
    int SortingOrder = 0;
    int ChildrenSortingOrder = 0;   // of its weapon
};

// Whoever drops a block there sells it.
class SellAreaInfoComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    bool IsInside(glm::vec2 point) const {
        return glm::all(glm::lessThanEqual(SellBounds.min, point)) &&
               glm::all(glm::lessThanEqual(point, SellBounds.max));
    }
    Bounds SellBounds;
};

}   // namespace Components
