// Paths through space, sampled by a share from 0 to 1.
#pragma once

#include "foundation/FieldTable.h"

#include <glm/vec3.hpp>

#include <string_view>
#include <utility>
#include <vector>

namespace engine {

enum class PathType { Linear, CubicBezier };   // straight from point to point, or smooth
enum class PathMode { None, Forward };         // whether a walker turns its right side to where it goes

// A path through its points, at constant speed.
class Path {
public:
    explicit Path(const std::vector<glm::vec3>& points, PathType type = PathType::CubicBezier);
    glm::vec3 At(float share) const;

private:
    std::vector<glm::vec3> steps;   // short straight pieces
    std::vector<float> distances;   // from the start to each step
};

// From one place to another in an arc that is `power` high.
glm::vec3 JumpAt(const glm::vec3& from, const glm::vec3& to, float power, float share);

}   // namespace engine

template <> struct foundation::EnumNames<engine::PathType> {
    static constexpr std::pair<std::string_view, engine::PathType> names[] = {
        {"Linear", engine::PathType::Linear}, {"CubicBezier", engine::PathType::CubicBezier}};
};
template <> struct foundation::EnumNames<engine::PathMode> {
    static constexpr std::pair<std::string_view, engine::PathMode> names[] = {{"None", engine::PathMode::None},
                                                                              {"Forward", engine::PathMode::Forward}};
};
