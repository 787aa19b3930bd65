// Vectors, rotations, ranges and spans of time. Angles are degrees unless a name says otherwise.
#pragma once

#include "foundation/Clock.h"
#include "foundation/FieldTable.h"

#include <glm/gtc/quaternion.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

namespace Helpers {

struct Range {
    float Min = 0, Max = 0;

    bool Contain(float value) const { return Min <= value && value <= Max; }
    static foundation::FieldTable Fields();
};

// Seconds since the interval has ended: negative while it lasts.
float TimeLeft(foundation::DateTime start, float intervalInSeconds);

// The ground is the plane of x and z.
namespace VectorExtensions {

inline glm::vec3 AsV3(glm::vec2 v, float height = 0) { return {v.x, height, v.y}; }
inline glm::vec2 AsV2(glm::vec3 v) { return {v.x, v.z}; }

glm::vec3 Normalized(glm::vec3 v);   // zero when the vector is too short
glm::vec3 ClampMagnitude(glm::vec3 v, float max);
glm::vec3 MoveTowards(glm::vec3 current, glm::vec3 target, float maxDistanceDelta);   // away when that is negative
double Angle(glm::vec3 from, glm::vec3 to);
glm::quat CreateFromAxisAngle(glm::vec3 axis, float radians);
glm::quat LookAt(glm::vec3 sourcePoint, glm::vec3 destPoint);   // turns forward, (0, 0, 1), towards the destination
glm::vec3 WithRandomHorizontalOffset(glm::vec3 v, float offset);

}   // namespace VectorExtensions

namespace QuaternionExtensions {

glm::vec3 Rotate(glm::vec3 point, const glm::quat& rotation);
glm::quat Quaternion(glm::vec3 eulerAngles);       // turns about z, then x, then y
glm::vec3 ToEulerRad(const glm::quat& rotation);   // each angle from 0 to a full turn
glm::vec3 ToEuler(const glm::quat& rotation);

}   // namespace QuaternionExtensions

}   // namespace Helpers

namespace Components::Extensions {

using Helpers::QuaternionExtensions::Quaternion;
using Helpers::QuaternionExtensions::Rotate;

int ToMilliseconds(float seconds);   // the smallest number when they don't fit
float Avg(glm::vec3 v);              // mean of the absolute values

// These throw when the vector is too short.
glm::vec2 Normalized(glm::vec2 v);
glm::vec3 Normalized(glm::vec3 v);

}   // namespace Components::Extensions
