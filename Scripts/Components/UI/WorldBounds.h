#pragma once

#include "engine/scene/Bounds.h"

namespace engine {
class RectTransform;
}

namespace Components {

// The area of the world that a UI rectangle covers, as the main camera sees it now.
engine::Bounds WorldBounds(const engine::RectTransform& rectangle);

}   // namespace Components
