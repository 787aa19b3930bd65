// Copies of where an actor is, for saves and for whoever works without a scene.
#pragma once

#include "engine/scene/SceneObject.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"

#include <glm/gtc/quaternion.hpp>
#include <glm/vec3.hpp>

namespace Components {

class TransformComponent final : public BaseComponent,
                                 public IBeforeSerializationComponent,
                                 public IAfterSerializationComponent {
public:
    static FieldTable Fields();
    glm::vec3 Forward() const { return Rotation * glm::vec3(0, 0, 1); }
    glm::vec3 Right() const { return Rotation * glm::vec3(1, 0, 0); }
    void Translate(const glm::vec3& direction) { Position += direction; }
    void SetPosition(const glm::vec3& position);
    void SetRotation(const glm::quat& rotation);
    void BeforeSync() override;
    void AfterSync() override;

    glm::vec3 Position{0};
    glm::quat Rotation{1, 0, 0, 0};
    bool IsDirty = false;                         // since one of the setters was called
    glm::vec3 PositionSave{0}, RotationSave{0};   // as saved, the rotation in degrees
};

// Where the actor was when it was saved last; it stays when the transform is gone.
class SavePositionComponent final : public BaseComponent, public IBeforeSerializationComponent {
public:
    static FieldTable Fields();
    void BeforeSync() override;
    glm::vec3 Position{0}, Rotation{0};
};

}   // namespace Components
