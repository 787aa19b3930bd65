#pragma once

#include "framework/core/World.h"
#include "framework/engine-binding/Names.h"

#include <glm/vec3.hpp>

namespace Systems {

// Where the player points at, as the main camera sees it.
glm::vec3 PointerInWorld(const Core::World& world);

}   // namespace Systems
