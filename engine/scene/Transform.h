// Where an object stands, relative to its parent. World values are computed on demand and cached.
#pragma once

#include <cstdint>

#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec3.hpp>

namespace engine {

class SceneObject;
class Transform;

// Gives an object another origin than its parent's: the anchor of a rectangle, say, or its place in a column. It is
// asked whenever a position is read after something changed, so what it gives is always in force.
class Placement {
public:
    virtual glm::vec3 Origin() const = 0;
    virtual bool ArrangesChildren() const { return false; }   // if so, a child's position depends on its siblings

protected:
    ~Placement() = default;
};

class Transform {
public:
    explicit Transform(SceneObject& object) : object(object) {}
    Transform(const Transform&) = delete;

    SceneObject& Object() const { return object; }
    Transform* Parent() const;

    const glm::vec3& LocalPosition() const;
    const glm::quat& LocalRotation() const { return localRotation; }
    const glm::vec3& LocalScale() const { return localScale; }
    void SetLocalPosition(const glm::vec3& position);
    void SetLocalRotation(const glm::quat& rotation);   // all zeros mean no rotation
    void SetLocalScale(const glm::vec3& scale);

    // The position relative to the placement's origin. Without a placement it equals the local position.
    const glm::vec3& AnchoredPosition() const { return anchoredPosition; }
    void SetAnchoredPosition(const glm::vec3& position);

    const glm::vec3& Position() const;
    const glm::quat& Rotation() const;
    const glm::vec3& Scale() const;   // world scale, along the object's own axes
    void SetPosition(const glm::vec3& position);
    void SetRotation(const glm::quat& rotation);

    // Degrees from 0 to 360, applied z, x, y.
    glm::vec3 EulerAngles() const;
    void SetEulerAngles(const glm::vec3& degrees);
    glm::vec3 LocalEulerAngles() const;
    void SetLocalEulerAngles(const glm::vec3& degrees);
    void Turn(float degrees);   // about its own z

    glm::vec3 Right() const;
    glm::vec3 Up() const;
    const glm::mat4& Matrix() const;   // local to world
    glm::vec3 ToWorld(const glm::vec3& local) const;
    glm::vec3 ToLocal(const glm::vec3& world) const;

    void SetPlacement(const Placement* by);
    const Placement* GetPlacement() const { return placement; }
    void ChildrenChanged();
    void Changed();   // invalidates the cached world values of this object and its descendants
    // Changes whenever the world values are recomputed, so that others can cache what they derive from them.
    std::uint32_t Version() const { return version; }

private:
    void WorkOut() const;

    SceneObject& object;
    const Placement* placement = nullptr;
    glm::vec3 anchoredPosition{0}, localScale{1};
    glm::quat localRotation{1, 0, 0, 0};

    // While an object is stale, all below it are too.
    mutable bool isStale = true;
    mutable glm::vec3 localPosition{0};
    mutable glm::mat4 matrix{1};
    mutable glm::vec3 position{0}, scale{1};
    mutable glm::quat rotation{1, 0, 0, 0};
    std::uint32_t version = 0;
};

glm::quat RotationFromEuler(const glm::vec3& degrees);
glm::vec3 EulerFromRotation(const glm::quat& rotation);

}   // namespace engine
