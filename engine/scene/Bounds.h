// An upright rectangle in the world.
#pragma once

#include <glm/vec2.hpp>

namespace engine {

struct Bounds {
    glm::vec2 min{0}, max{0};
    glm::vec2 Centre() const { return (min + max) * 0.5f; }
    glm::vec2 Size() const { return max - min; }
};

}   // namespace engine
