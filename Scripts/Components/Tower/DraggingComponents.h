// Dragging blocks, to reorder or to sell them.
#pragma once

#include "engine/scene/Bounds.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"

#include <string>

#include <glm/vec3.hpp>

namespace Components {

/// [Tower, Input] The scale and sorting that DragBlocksSystem gives a block while it is dragged.
class DraggingSettingsComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    glm::vec3 Scale{1.3f};
    std::string layer;   // the name of a sorting layer
    int SortingOrder = 0;
    int ChildrenSortingOrder = 0;   // the base sorting order of the block's weapon
};

/// [Tower, UI] The world area over which a dropped block is sold. SellButtonSystem keeps it up to date.
class SellAreaInfoComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    bool IsInside(glm::vec2 point) const {
        return glm::all(glm::lessThanEqual(SellBounds.min, point)) &&
               glm::all(glm::lessThanEqual(point, SellBounds.max));
    }
    Bounds SellBounds;
};

}   // namespace Components
