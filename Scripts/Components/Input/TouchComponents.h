#pragma once

#include "engine/scene/Bounds.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"

#include <glm/vec3.hpp>

namespace Components {

/// [Input, Player] Where the player touches while aiming; the hero's weapon turns to this point.
class PlayerTouchPositionComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    glm::vec3 TouchPosition{0};   // in the world
};

/// [Input, UI] The area in which a touch starts manual aiming. The battle window provides it.
class TouchBoundsComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    Bounds TouchBounds;   // in the world
};

/// [UI]
class StickTagComponent final : public BaseComponent {};

}   // namespace Components
