// A convex shape in the world: the hull of its corners, rounded off by a radius. A circle has one corner, a capsule
// two.
#pragma once

#include "engine/scene/Bounds.h"

#include <array>
#include <span>

namespace engine {

struct Shape {
    Shape() = default;
    explicit Shape(std::span<const glm::vec2> of, float radius = 0);

    std::span<const glm::vec2> Corners() const { return {corners.data(), static_cast<std::size_t>(count)}; }
    bool IsEmpty() const { return count == 0; }
    bool IsFinite() const;
    float Thickness() const;   // roughly, across its narrow side

    std::array<glm::vec2, 8> corners{};
    int count = 0;
    float radius = 0;
    Bounds bounds;              // exact
    bool fillsBounds = false;   // an upright box
};

// Whether the shapes are at most `gap` apart. An empty shape is close to nothing.
bool AreClose(const Shape& a, const Shape& b, float gap);

}   // namespace engine
