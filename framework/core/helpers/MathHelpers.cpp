#include "framework/core/helpers/MathHelpers.h"

#include "foundation/Fields.h"
#include "foundation/Random.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <stdexcept>

#include <glm/ext/scalar_constants.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

namespace Helpers {

namespace {

constexpr glm::vec3 right(1, 0, 0), up(0, 1, 0), forward(0, 0, 1);
constexpr float shortestLength = 1e-5f;
constexpr float pi = glm::pi<float>();

}   // namespace

foundation::FieldTable Range::Fields() { return foundation::TableOf<&Range::Min, &Range::Max>(); }

float TimeLeft(foundation::DateTime start, float intervalInSeconds) {
    const auto passed = foundation::DateTime::Now().unixMilliseconds - start.unixMilliseconds;
    return static_cast<float>(static_cast<double>(passed) / 1000) - intervalInSeconds;
}

glm::vec3 VectorExtensions::Normalized(glm::vec3 v) {
    const float length = glm::length(v);
    return length > shortestLength ? v / length : glm::vec3(0);
}

glm::vec3 VectorExtensions::ClampMagnitude(glm::vec3 v, float max) {
    return glm::dot(v, v) > max * max ? Normalized(v) * max : v;
}

glm::vec3 VectorExtensions::MoveTowards(glm::vec3 current, glm::vec3 target, float maxDistanceDelta) {
    const float distance = glm::distance(current, target);
    if (distance == 0 || maxDistanceDelta >= distance) return target;
    return current + (target - current) / distance * maxDistanceDelta;
}

double VectorExtensions::Angle(glm::vec3 from, glm::vec3 to) {
    const double lengths = std::sqrt(static_cast<double>(glm::dot(from, from)) * glm::dot(to, to));
    if (lengths < 1e-15) return 0;
    return glm::degrees(std::acos(std::clamp(glm::dot(from, to) / lengths, -1.0, 1.0)));
}

glm::quat VectorExtensions::CreateFromAxisAngle(glm::vec3 axis, float radians) { return glm::angleAxis(radians, axis); }

glm::quat VectorExtensions::LookAt(glm::vec3 sourcePoint, glm::vec3 destPoint) {
    constexpr float parallel = 0.000001f;
    const glm::vec3 direction = Normalized(destPoint - sourcePoint);
    if (std::abs(direction.z + 1) < parallel) return CreateFromAxisAngle(up, pi);
    if (std::abs(direction.z - 1) < parallel) return glm::identity<glm::quat>();
    return CreateFromAxisAngle(Normalized(glm::cross(forward, direction)), std::acos(direction.z));
}

glm::vec3 VectorExtensions::WithRandomHorizontalOffset(glm::vec3 v, float offset) {
    const float heading = foundation::Random::Range(0.0f, 2 * pi);
    const float distance = foundation::Random::Range(0.0f, offset);
    return v + CreateFromAxisAngle(up, heading) * (forward * distance);
}

glm::vec3 QuaternionExtensions::Rotate(glm::vec3 point, const glm::quat& rotation) { return rotation * point; }

glm::quat QuaternionExtensions::Quaternion(glm::vec3 eulerAngles) {
    const glm::vec3 angles = glm::radians(eulerAngles);
    return glm::angleAxis(angles.y, up) * glm::angleAxis(angles.x, right) * glm::angleAxis(angles.z, forward);
}

glm::vec3 QuaternionExtensions::ToEulerRad(const glm::quat& q) {
    const float pitch = q.x * q.w - q.y * q.z;   // half the sine of the pitch, for a unit quaternion
    const float steep = 0.4995f * glm::dot(q, q);
    glm::vec3 angles;
    if (std::abs(pitch) > steep)   // straight up or down, where yaw and roll are one
        angles = std::copysign(1.0f, pitch) * glm::vec3(pi / 2, 2 * std::atan2(q.y, q.x), 0);
    else
        angles = {std::asin(2 * pitch), std::atan2(2 * (q.z * q.x + q.w * q.y), 1 - 2 * (q.x * q.x + q.y * q.y)),
                  std::atan2(2 * (q.w * q.z + q.x * q.y), 1 - 2 * (q.z * q.z + q.x * q.x))};
    return glm::clamp(angles - glm::floor(angles / (2 * pi)) * (2 * pi), 0.0f, 2 * pi);
}

glm::vec3 QuaternionExtensions::ToEuler(const glm::quat& rotation) { return glm::degrees(ToEulerRad(rotation)); }

}   // namespace Helpers

namespace Components::Extensions {

namespace {

template <class Vector> Vector NormalizedOrThrow(Vector v) {
    const float length = glm::length(v);
    if (!(length > 1e-5f)) throw std::invalid_argument("a vector without length has no direction");
    return v / length;
}

}   // namespace

int ToMilliseconds(float seconds) {
    using Limits = std::numeric_limits<int>;
    const float milliseconds = seconds * 1000;
    const bool fits = std::abs(milliseconds) < 2147483648.0f;
    return fits ? static_cast<int>(milliseconds) : Limits::min();
}

float Avg(glm::vec3 v) { return (std::abs(v.x) + std::abs(v.y) + std::abs(v.z)) / 3; }

glm::vec2 Normalized(glm::vec2 v) { return NormalizedOrThrow(v); }
glm::vec3 Normalized(glm::vec3 v) { return NormalizedOrThrow(v); }

}   // namespace Components::Extensions
