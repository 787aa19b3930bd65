#pragma once

#include "engine/scene/Bounds.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"

#include <glm/vec3.hpp>

namespace Components {

// Where the player touches while he aims.
class PlayerTouchPositionComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    glm::vec3 TouchPosition{0};   // in the world
};

// Where he may begin to. It comes with the window of the battle.
class TouchBoundsComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    Bounds TouchBounds;   // in the world
};

}   // namespace Components
