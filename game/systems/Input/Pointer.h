#pragma once

#include "framework/core/World.h"
#include "framework/engine-binding/Names.h"

#include <glm/vec3.hpp>

namespace Systems {

// The pointer's position in the world, through the main camera.
glm::vec3 PointerInWorld(const Core::World& world);

// Whether a UI element that takes touches lies under the pointer.
bool IsPointerOverUI(const Core::World& world);

}   // namespace Systems
