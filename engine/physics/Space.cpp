/*
 * Finds the 3D colliders that a solid meets on a straight path. For each collider it searches the
 * path for the point where the gap between the two is smallest, and counts a hit if they touch
 * there. A query without movement is a path of length 0.
 */
#include "engine/physics/Space.h"

#include "engine/scene/SceneObject.h"

#include <glm/geometric.hpp>
#include <glm/matrix.hpp>

#include <algorithm>

namespace engine {

namespace {

float DistanceFromBox(const Solid& box, const glm::vec3& point) {
    // A vector times a matrix gives its dot product with each column, here the point's coordinates
    // along the box's axes.
    const glm::vec3 inBox = (point - box.centre) * box.axes;
    return glm::length(glm::max(glm::abs(inBox) - box.half, glm::vec3(0)));
}

// The distance between two solids, negative where they overlap. Along a straight path it has a single minimum.
float Gap(const Solid& a, const Solid& b) {
    // A solid without extent is a sphere or a point, so the distance from its centre less the
    // radii is enough.
    if (a.half == glm::vec3(0)) return DistanceFromBox(b, a.centre) - a.radius - b.radius;
    if (b.half == glm::vec3(0)) return DistanceFromBox(a, b.centre) - a.radius - b.radius;
    // Two boxes are apart if some axis separates them. The candidates are the axes of both and
    // their cross products, and the widest gap wins. Upright boxes of half size 1 with centres 3
    // apart along x have a gap of 3 - 2 = 1.
    float widest = std::numeric_limits<float>::lowest();
    const auto measureAlong = [&](const glm::vec3& direction) {
        const float length = glm::length(direction);
        // Parallel edges have a cross product near zero, which gives no direction to measure
        // along.
        if (length < 1e-3f) return;
        const float reach =
            glm::dot(glm::abs(direction * a.axes), a.half) + glm::dot(glm::abs(direction * b.axes), b.half);
        widest = std::max(widest, (std::abs(glm::dot(direction, b.centre - a.centre)) - reach) / length);
    };
    for (int i = 0; i < 3; ++i) {
        measureAlong(a.axes[i]);
        measureAlong(b.axes[i]);
        for (int j = 0; j < 3; ++j) measureAlong(glm::cross(a.axes[i], b.axes[j]));
    }
    return widest;
}

}   // namespace

std::size_t Space::Cast(const Solid& solid, const glm::vec3& direction, float distance, LayerMask layers,
                        Hits<Collider3D> hits) const {
    const float length = glm::length(direction);
    const glm::vec3 step = length > 0 ? direction / length : glm::vec3(0);
    const float end = length > 0 ? std::max(0.0f, distance) : 0;   // not a number counts as 0
    for (Collider3D* collider : colliders) {
        if (hits.IsFull()) break;
        if (!collider->IsActive() || !layers.Has(collider->Object().Layer())) continue;
        const Solid other = collider->WorldSolid();
        const auto gapAt = [&](float walked) {
            Solid moved = solid;
            moved.centre += step * walked;
            return Gap(moved, other);
        };
        // The solids come closest near the point of the path where their centres do.
        const float nearest = glm::dot(other.centre - solid.centre, step);
        // The two half diagonals limit the stretch worth searching, which also makes an infinite
        // distance finite.
        const float around = glm::length(solid.half) + glm::length(other.half);
        float from = std::clamp(nearest - around, 0.0f, end), to = std::clamp(nearest + around, 0.0f, end);
        // Each round drops the third of the stretch that cannot hold the minimum. After 40 rounds
        // about a ten-millionth is left, so a stretch of 10 shrinks to about 0.000001.
        for (int i = 0; i < 40 && from < to; ++i) {
            const float third = (to - from) / 3;
            if (gapAt(from + third) < gapAt(to - third))
                to -= third;
            else
                from += third;
        }
        // The small allowance counts solids that just touch, despite rounding.
        if (gapAt((from + to) / 2) <= 1e-4f) hits.Add(*collider);
    }
    return hits.Count();
}

}   // namespace engine
