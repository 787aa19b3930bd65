// Small helpers on the engine's own types.
#pragma once

#include "engine/scene/Bounds.h"
#include "engine/ui/Image.h"
#include "foundation/Random.h"

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

namespace Helpers::RunhostExtensions {

inline float GetRandomFloat(glm::vec2 range) { return foundation::Random::Range(range.x, range.y); }

inline glm::vec3 GetRandomPositionInBounds(const engine::Bounds& bounds) {
    const float x = foundation::Random::Range(bounds.min.x, bounds.max.x);   // x is drawn first, for repeatable runs
    const float y = foundation::Random::Range(bounds.min.y, bounds.max.y);
    return {x, y, 0};
}

}   // namespace Helpers::RunhostExtensions

namespace Helpers::ImageExtensions {

inline void SetAlpha(engine::Image& image, float alpha) { image.colour.a = alpha; }

}   // namespace Helpers::ImageExtensions
