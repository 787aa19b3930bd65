// Vectors and rotations as packed records. 2D and 3D meet in the ground plane: (x, y) is (x, 0, y).
#pragma once

#include "foundation/FieldTable.h"

#include <cstdint>
#include <string>

#include <glm/gtc/quaternion.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

namespace VOSKFramework::Core {

// A rotation in four plain floats, scalar part first.
struct QuaternionSerialize {
    static foundation::FieldTable Fields();
    // By default glm's constructor takes the scalar part first. Another order would still compile
    // and give a different rotation.
    glm::quat AsQuaternion() const { return {W, X, Y, Z}; }

    // A default record is all zeros, which is not the identity rotation (1, 0, 0, 0).
    float W = 0, X = 0, Y = 0, Z = 0;
};

// A plain value: the arithmetic operators return a new vector and leave both operands unchanged.
struct Vector2Serialize {
    Vector2Serialize() = default;
    Vector2Serialize(float x, float y) : X(x), Y(y) {}
    // Explicit, so a glm vector becomes a record only where the code asks for it.
    explicit Vector2Serialize(glm::vec2 v) : X(v.x), Y(v.y) {}
    static Vector2Serialize Zero() { return {}; }
    static Vector2Serialize One() { return {1, 1}; }
    static foundation::FieldTable Fields();

    glm::vec2 AsVector() const { return {X, Y}; }
    glm::vec2 AsNumericsVector() const { return AsVector(); }
    // Y moves to the third axis and the height becomes 0: (3, 5) gives (3, 0, 5).
    glm::vec3 AsNumericsVector3() const { return {X, 0, Y}; }
    std::string ToString() const;
    std::int32_t GetHashCode() const;

    bool operator==(const Vector2Serialize& other) const;   // exact, and NaN equals NaN
    Vector2Serialize operator+(Vector2Serialize other) const { return {X + other.X, Y + other.Y}; }
    Vector2Serialize operator-(Vector2Serialize other) const { return {X - other.X, Y - other.Y}; }
    Vector2Serialize operator*(float factor) const { return {X * factor, Y * factor}; }
    // The divisor is not checked: with IEEE floats, zero gives infinities, or NaN for a component
    // that is itself zero.
    Vector2Serialize operator/(float divisor) const { return {X / divisor, Y / divisor}; }

    float X = 0, Y = 0;
};

// Its equality has a tolerance and its hash has none, so it must not be the key of a hash table.
struct Vector3Serialize {
    Vector3Serialize() = default;
    Vector3Serialize(float x, float y, float z) : X(x), Y(y), Z(z) {}
    explicit Vector3Serialize(glm::vec3 v) : X(v.x), Y(v.y), Z(v.z) {}
    // Goes through AsNumericsVector3, so the 2D Y ends up in Z and not in Y.
    explicit Vector3Serialize(Vector2Serialize v) : Vector3Serialize(v.AsNumericsVector3()) {}
    static Vector3Serialize Zero() { return {}; }
    static Vector3Serialize One() { return {1, 1, 1}; }
    static foundation::FieldTable Fields();

    glm::vec3 AsVector() const { return {X, Y, Z}; }
    glm::vec3 AsNumericsVector() const { return AsVector(); }
    // Drops the height, so a trip to 2D and back loses it: (3, 7, 5) becomes (3, 5) and then (3,
    // 0, 5).
    glm::vec2 AsNumericsVector2() const { return {X, Z}; }
    void SetVector3Serialize(glm::vec3 v) { *this = Vector3Serialize(v); }
    // The squared length, which needs no square root: (1, 2, 2) gives 9 for a length of 3. Compare
    // it with a squared limit.
    float sqrMagnitude() const { return X * X + Y * Y + Z * Z; }
    std::string ToString() const;
    std::int32_t GetHashCode() const;

    bool operator==(const Vector3Serialize& other) const;   // within 0.0001 on each axis
    Vector3Serialize operator+(Vector3Serialize other) const { return {X + other.X, Y + other.Y, Z + other.Z}; }
    Vector3Serialize operator-(Vector3Serialize other) const { return {X - other.X, Y - other.Y, Z - other.Z}; }
    Vector3Serialize operator*(float factor) const { return {X * factor, Y * factor, Z * factor}; }
    // Like the 2D division, it leaves a zero divisor to float arithmetic.
    Vector3Serialize operator/(float divisor) const { return {X / divisor, Y / divisor, Z / divisor}; }

    float X = 0, Y = 0, Z = 0;
};

}   // namespace VOSKFramework::Core

namespace Helpers::VectorExtensions {
// Takes the record by value, so it also accepts a temporary.
inline glm::vec3 ToNumericsV3(VOSKFramework::Core::Vector3Serialize v) { return v.AsNumericsVector(); }
}   // namespace Helpers::VectorExtensions
