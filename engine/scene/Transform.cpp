/*
 * Holds local values and works out the world matrix, rotation and scale from them only when they
 * are read. Setters store a local value and call Changed, which marks the transform and its
 * descendants stale; getters call WorkOut, which brings the ancestors up to date first. Both rest
 * on one rule: below a stale transform everything is stale too. World setters convert to local
 * values through the parent and then use the local setters.
 */
#include "engine/scene/Transform.h"

#include "engine/scene/SceneObject.h"

#include <glm/gtc/matrix_transform.hpp>

#include <cmath>

namespace engine {

namespace {

// Scales to unit length, which lets a conjugate serve as the inverse elsewhere. A zero quaternion
// becomes no rotation.
glm::quat Cleaned(const glm::quat& rotation) {
    const float length = glm::length(rotation);
    return length > 0 ? rotation / length : glm::quat(1, 0, 0, 0);
}

float Positive(float radians) {
    // Brings angles into 0 to 360: -90 becomes 270. A result within 0.0001 of a full turn becomes
    // 0, so a rounding error such as -0.00005 doesn't show as almost 360.
    const float degrees = std::fmod(glm::degrees(radians) + 360.0f, 360.0f);
    return 360.0f - degrees < 1e-4f ? 0 : degrees;
}

float Divided(float value, float by) { return by == 0 ? 0 : value / by; }

}   // namespace

glm::quat RotationFromEuler(const glm::vec3& degrees) {
    const glm::vec3 half = glm::radians(degrees) * 0.5f;
    const glm::quat x(std::cos(half.x), std::sin(half.x), 0, 0), y(std::cos(half.y), 0, std::sin(half.y), 0),
        z(std::cos(half.z), 0, 0, std::sin(half.z));
    // Applied from right to left: z first, then x, then y. EulerFromRotation takes rotations apart
    // in the same order, so change both together.
    return y * x * z;
}

glm::vec3 EulerFromRotation(const glm::quat& q) {
    // Rounding can push the sine slightly past 1, for which asin would give NaN.
    const float sineOfX = glm::clamp(2 * (q.w * q.x - q.y * q.z), -1.0f, 1.0f);
    const float x = std::asin(sineOfX);
    if (std::abs(sineOfX) > 0.99999f)   // looking straight up or down: only the sum of y and z is left
        return {Positive(x), Positive(2 * std::atan2(q.y, q.w)), 0};
    return {Positive(x), Positive(std::atan2(2 * (q.x * q.z + q.w * q.y), 1 - 2 * (q.x * q.x + q.y * q.y))),
            Positive(std::atan2(2 * (q.x * q.y + q.w * q.z), 1 - 2 * (q.x * q.x + q.z * q.z)))};
}

Transform* Transform::Parent() const {
    SceneObject* parent = object.Parent();
    return parent ? &parent->GetTransform() : nullptr;
}

void Transform::Changed() {
    // Stops early because the descendants are stale already. Several changes between two reads
    // therefore raise the version only once.
    if (isStale) return;
    isStale = true;
    ++version;
    for (const auto& child : object.Children()) child->GetTransform().Changed();
}

void Transform::SetPlacement(const Placement* by) {
    placement = by;
    Changed();
}

void Transform::ChildrenChanged() {
    // Only an arranging placement makes the children's positions depend on one another, so
    // otherwise they keep their cached values.
    if (!placement || !placement->ArrangesChildren()) return;
    for (const auto& child : object.Children()) child->GetTransform().Changed();
}

void Transform::WorkOut() const {
    if (!isStale) return;
    const Transform* parent = Parent();
    if (parent) parent->WorkOut();
    // With a placement the local position is a result, origin plus anchored offset, and is
    // overwritten here each time.
    if (placement) localPosition = placement->Origin() + anchoredPosition;

    // Points are scaled first, then turned, then moved.
    matrix = glm::translate(glm::mat4(1), localPosition) * glm::mat4_cast(localRotation) *
             glm::scale(glm::mat4(1), localScale);
    rotation = localRotation;
    scale = localScale;
    // Below a parent of scale (-1, 1, 1), a local turn of 30 degrees about z is -30 degrees in the
    // world.
    if (parent) {
        matrix = parent->matrix * matrix;
        // Under a mirrored parent a turn goes the other way round.
        if (parent->scale.x * parent->scale.y < 0) rotation = {rotation.w, rotation.x, rotation.y, -rotation.z};
        rotation = parent->rotation * rotation;
        scale *= parent->scale;
    }
    position = glm::vec3(matrix[3]);
    isStale = false;
}

const glm::vec3& Transform::LocalPosition() const {
    // Without a placement the stored value is already right, and nothing needs working out.
    if (placement) WorkOut();
    return localPosition;
}

void Transform::SetLocalPosition(const glm::vec3& newPosition) {
    // With the origin at x = 10, a local x of 15 is stored as an anchored 5.
    SetAnchoredPosition(placement ? newPosition - placement->Origin() : newPosition);
}

void Transform::SetAnchoredPosition(const glm::vec3& newPosition) {
    // Under a placement localPosition is wrong for the moment; Changed makes sure that WorkOut
    // replaces it before it is read.
    anchoredPosition = localPosition = newPosition;
    Changed();
}

void Transform::SetLocalRotation(const glm::quat& newRotation) {
    localRotation = Cleaned(newRotation);
    Changed();
}

void Transform::SetLocalScale(const glm::vec3& newScale) {
    localScale = newScale;
    Changed();
}

const glm::vec3& Transform::Position() const {
    WorkOut();
    return position;
}

const glm::quat& Transform::Rotation() const {
    WorkOut();
    return rotation;
}

const glm::vec3& Transform::Scale() const {
    WorkOut();
    return scale;
}

const glm::mat4& Transform::Matrix() const {
    WorkOut();
    return matrix;
}

void Transform::SetPosition(const glm::vec3& newPosition) {
    const Transform* parent = Parent();
    SetLocalPosition(parent ? parent->ToLocal(newPosition) : newPosition);
}

void Transform::SetRotation(const glm::quat& newRotation) {
    glm::quat local = Cleaned(newRotation);
    if (const Transform* parent = Parent()) {
        // Undoes the steps of WorkOut in reverse: first the parent's rotation is taken off, then
        // the turn about z is flipped back under a mirrored parent.
        local = glm::conjugate(parent->Rotation()) * local;
        if (parent->Scale().x * parent->Scale().y < 0) local.z = -local.z;
    }
    SetLocalRotation(local);
}

glm::vec3 Transform::EulerAngles() const { return EulerFromRotation(Rotation()); }
void Transform::SetEulerAngles(const glm::vec3& degrees) { SetRotation(RotationFromEuler(degrees)); }
glm::vec3 Transform::LocalEulerAngles() const { return EulerFromRotation(localRotation); }
void Transform::SetLocalEulerAngles(const glm::vec3& degrees) { SetLocalRotation(RotationFromEuler(degrees)); }
// Multiplied on the right, so the turn is about the object's own z axis and adds to its present
// rotation.
void Transform::Turn(float degrees) { SetLocalRotation(localRotation * RotationFromEuler({0, 0, degrees})); }

// Directions come from the rotation alone, so they keep unit length whatever the scale.
glm::vec3 Transform::Right() const { return Rotation() * glm::vec3(1, 0, 0); }
glm::vec3 Transform::Up() const { return Rotation() * glm::vec3(0, 1, 0); }
glm::vec3 Transform::ToWorld(const glm::vec3& local) const { return glm::vec3(Matrix() * glm::vec4(local, 1)); }

glm::vec3 Transform::ToLocal(const glm::vec3& world) const {
    const glm::mat4& m = Matrix();
    if (std::abs(glm::determinant(m)) > 1e-12f) return glm::vec3(glm::inverse(m) * glm::vec4(world, 1));
    // A scale of zero along an axis has no inverse.
    const glm::vec3 turned = glm::conjugate(rotation) * (world - position);
    // An axis of scale 0 gives 0: without rotation, an offset of (4, 3, 0) at scale (2, 0, 1)
    // becomes (2, 0, 0).
    return {Divided(turned.x, scale.x), Divided(turned.y, scale.y), Divided(turned.z, scale.z)};
}

}   // namespace engine
