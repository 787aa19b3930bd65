// Paths through space, sampled by a share from 0 to 1.
#pragma once

#include <glm/vec3.hpp>

#include <vector>

namespace engine {

// A smooth path through its points, at constant speed.
class Path {
public:
    explicit Path(const std::vector<glm::vec3>& points);
    glm::vec3 At(float share) const;

private:
    std::vector<glm::vec3> steps;   // short straight pieces
    std::vector<float> distances;   // from the start to each step
};

// From one place to another in an arc that is `power` high.
glm::vec3 JumpAt(const glm::vec3& from, const glm::vec3& to, float power, float share);

}   // namespace engine
