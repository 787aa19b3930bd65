// An axis-aligned rectangle in the world.
#pragma once

#include <glm/common.hpp>
#include <glm/vec2.hpp>

namespace engine {

struct Bounds {
    glm::vec2 min{0}, max{0};
    glm::vec2 Centre() const { return (min + max) * 0.5f; }
    glm::vec2 Size() const { return max - min; }
    void Include(glm::vec2 point) {
        min = glm::min(min, point);
        max = glm::max(max, point);
    }
};

}   // namespace engine
