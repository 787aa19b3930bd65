/*
 * Builds convex shapes with their bounds and tells whether two of them are close. The test goes
 * from cheap to costly: bounds first, then the shortcut for upright boxes, and Box2D's distance
 * only for what is left.
 */
#include "engine/physics/Shape.h"

#include <box2d/b2_distance.h>

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <bit>
#include <cmath>

namespace engine {

// Expects at most eight corners, the size of the array.
Shape::Shape(std::span<const glm::vec2> of, float radius) : count(static_cast<int>(of.size())), radius(radius) {
    std::ranges::copy(of, corners.begin());
    glm::vec2 min = corners[0], max = corners[0];
    for (const glm::vec2& corner : of) {
        min = glm::min(min, corner);
        max = glm::max(max, corner);
    }
    bounds = {min - radius, max + radius};
    // The comparison is exact, so a box turned even slightly does not count and takes the longer
    // way in AreClose.
    fillsBounds = count == 4 && radius == 0 && std::ranges::all_of(of, [&](const glm::vec2& corner) {
                      return (corner.x == min.x || corner.x == max.x) && (corner.y == min.y || corner.y == max.y);
                  });
}

bool Shape::IsFinite() const { return std::isfinite(bounds.Size().x) && std::isfinite(bounds.Size().y); }

// Divides the area by the greatest distance from the first corner. A box of 4 by 1 has area 4 and
// diagonal 4.12, which gives about 0.97. Circles and capsules have no area between their corners,
// so only twice the radius remains.
float Shape::Thickness() const {
    float doubleArea = 0, longest = 0;
    for (int i = 0; i < count; ++i) {
        const glm::vec2 a = corners[i] - corners[0], b = corners[(i + 1) % count] - corners[0];
        doubleArea += a.x * b.y - a.y * b.x;
        longest = std::max(longest, glm::length(a));
    }
    return 2 * radius + (longest > 0 ? std::abs(doubleArea) / (2 * longest) : 0);
}

bool AreClose(const Shape& a, const Shape& b, float gap) {
    const bool doBoundsTouch = a.bounds.min.x <= b.bounds.max.x + gap && b.bounds.min.x <= a.bounds.max.x + gap &&
                               a.bounds.min.y <= b.bounds.max.y + gap && b.bounds.min.y <= a.bounds.max.y + gap;
    if (a.IsEmpty() || b.IsEmpty() || !doBoundsTouch) return false;
    if (a.fillsBounds && b.fillsBounds) return true;

    // The proxies point into these copies, which must therefore live until b2Distance returns.
    const auto cornersOfA = std::bit_cast<std::array<b2Vec2, 8>>(a.corners);
    const auto cornersOfB = std::bit_cast<std::array<b2Vec2, 8>>(b.corners);
    b2DistanceInput input;
    input.proxyA.Set(cornersOfA.data(), a.count, 0);
    input.proxyB.Set(cornersOfB.data(), b.count, 0);
    input.transformA.SetIdentity();
    input.transformB.SetIdentity();
    input.useRadii = false;
    b2SimplexCache cache;
    // Box2D reads the count as the number of points known from an earlier call, so it must be 0
    // for a fresh start.
    cache.count = 0;
    b2DistanceOutput output;
    b2Distance(&output, &cache, &input);
    // The distance is measured between the bare corner hulls, so both radii are allowed for here.
    return output.distance <= a.radius + b.radius + gap;
}

}   // namespace engine
