/*
 * Builds each collider's shape in the world from its transform and caches it. WorldShape compares
 * the transform's version with the one last seen, and only on a difference lays out a plane and
 * has the derived type's MakeShape place its corners and radius there. The codec at the top reads
 * and writes outlines as lists of points.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/SceneObject.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

using foundation::FieldTable;

template <> struct foundation::ValueCodec<engine::Shape> {
    static void Read(const Json& json, engine::Shape& value, const Where& where) {
        std::vector<glm::vec2> points;
        ReadValue(json, points, where);
        const std::size_t count = points.size();
        if (count < 3 || count > value.corners.size()) where.Fail("must have 3 to 8 points");
        // Adds 1 for each left turn and -1 for each right turn. A square gives 4 or -4, depending
        // on its direction, and passes. Four points with one dent give 3 - 1 = 2 and fail, as does
        // a corner on a straight line, which adds 0.
        int turns = 0;
        for (std::size_t i = 0; i < count; ++i) {
            const glm::vec2 side = points[(i + 1) % count] - points[i], next = points[(i + 2) % count] - points[i];
            const float turn = side.x * next.y - side.y * next.x;
            turns += turn > 0 ? 1 : turn < 0 ? -1 : 0;
        }
        if (static_cast<std::size_t>(std::abs(turns)) != count) where.Fail("must be convex");
        value = engine::Shape(points);
    }
    static Json Write(const engine::Shape& value) {
        return WriteValue(std::vector(value.Corners().begin(), value.Corners().end()));
    }
};

namespace engine {

namespace {

// Box2D welds the corners of a thinner polygon together and can't make a shape of it.
constexpr float thinnest = 0.005f;

}   // namespace

void Collider::OnEnabled() { Physics::Current().Add(*this); }
void Collider::OnDisabled() { Physics::Current().Remove(*this); }

// An inactive body gives null; the search doesn't go on to one further up.
RigidBody* Collider::Body() const {
    RigidBody* body = Object().GetAbove<RigidBody>();
    return body && body->IsActive() ? body : nullptr;
}

const Shape& Collider::WorldShape() const {
    const Transform& transform = GetTransform();
    if (seenVersion == transform.Version()) return shape;
    const glm::mat4& matrix = transform.Matrix();
    // Noted even if the shape turns out not to be finite, so that the error is logged once per
    // change of the transform and not at each call.
    seenVersion = transform.Version();
    // The matrix's columns hold the origin and the two axes, with rotation and scale in them.
    // Depth is dropped.
    Plane plane{{matrix[3].x, matrix[3].y}, {matrix[0].x, matrix[0].y}, {matrix[1].x, matrix[1].y}};
    // The offset turns and scales with the object: with origin (5, 1), both axes of length 2 and
    // no rotation, an offset of (1, 0) moves the origin to (7, 1).
    plane.origin = plane.ToWorld(offset);
    if (const Shape made = MakeShape(plane); made.IsFinite()) {
        shape = made;
        // A shape that is too thin loses its corners but still replaces the old one. It is built
        // anew when the transform changes or Changed is called.
        if (shape.Thickness() < thinnest) shape.count = 0;
    } else {
        foundation::Log::Error("has a transform that is not finite; its collider stays where it was",
                               Object().NameInLog());
    }
    return shape;
}

FieldTable Collider::Fields() {
    return foundation::TableOf<foundation::Renamed<&Collider::isTrigger, "trigger">, &Collider::usesEffector,
                               foundation::Within<&Collider::friction, 0, 1000>,
                               foundation::Within<&Collider::bounce, 0, 1>, &Collider::offset>();
}

FieldTable BoxCollider::Fields() {
    return foundation::TableOf<foundation::BaseFields<BoxCollider, Collider>, &BoxCollider::size>();
}

Shape BoxCollider::MakeShape(const Plane& plane) const {
    const glm::vec2 half = size * 0.5f;
    return Shape(std::array{plane.ToWorld({-half.x, -half.y}), plane.ToWorld({half.x, -half.y}), plane.ToWorld(half),
                            plane.ToWorld({-half.x, half.y})});
}

FieldTable CircleCollider::Fields() {
    return foundation::TableOf<foundation::BaseFields<CircleCollider, Collider>,
                               foundation::AtLeast<&CircleCollider::radius, 0>>();
}

Shape CircleCollider::MakeShape(const Plane& plane) const {
    // With axes of length 2 and 3, a radius of 0.5 becomes 1.5.
    const float scale = std::max(glm::length(plane.right), glm::length(plane.up));   // it stays round
    return Shape(std::array{plane.origin}, radius * scale);
}

FieldTable PolygonCollider::Fields() {
    return foundation::TableOf<foundation::BaseFields<PolygonCollider, Collider>,
                               foundation::Renamed<&PolygonCollider::outline, "points">>();
}

Shape PolygonCollider::MakeShape(const Plane& plane) const {
    // A copy, since the outline itself must stay in the collider's own plane. All places of the
    // array are transformed, but just the first `count` go into the shape.
    auto corners = outline.corners;
    for (glm::vec2& corner : corners) corner = plane.ToWorld(corner);
    return Shape(std::span(corners).first(static_cast<std::size_t>(outline.count)));
}

FieldTable CapsuleCollider::Fields() {
    return foundation::TableOf<foundation::BaseFields<CapsuleCollider, Collider>, &CapsuleCollider::size,
                               foundation::Renamed<&CapsuleCollider::isLying, "lying">>();
}

// A capsule is a segment with a radius. At size (0.5, 1) and no scaling, the radius is 0.25 and
// `end` is 0.25 long, so the tips lie 0.5 from the middle.
Shape CapsuleCollider::MakeShape(const Plane& plane) const {
    glm::vec2 along = plane.up * size.y, across = plane.right * size.x;
    if (isLying) std::swap(along, across);
    const float radius = glm::length(across) / 2, length = glm::length(along);
    // If it is no longer than it is wide, both ends fall on the origin and it becomes a circle.
    // The test also keeps a length of zero out of the division.
    const glm::vec2 end = length > 2 * radius ? along * (0.5f - radius / length) : glm::vec2(0);
    return Shape(std::array{plane.origin - end, plane.origin + end}, radius);
}

}   // namespace engine
