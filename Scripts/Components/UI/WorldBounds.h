#pragma once

#include "engine/scene/Bounds.h"

namespace engine {
class RectTransform;
}

namespace Components {

// What a rectangle of the screen covers in the world, as the main camera sees it now.
engine::Bounds WorldBounds(const engine::RectTransform& rectangle);

}   // namespace Components
