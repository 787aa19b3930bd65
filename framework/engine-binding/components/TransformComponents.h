// Copies of an actor's position and rotation, for saves and for code that runs without a scene.
#pragma once

#include "engine/scene/SceneObject.h"
#include "framework/core/Component.h"
#include "framework/core/serialization/SerializedVectors.h"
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
    bool IsDirty = false;                          // set by SetPosition and SetRotation
    Vector3Serialize PositionSave, RotationSave;   // the saved form; the rotation is in degrees
};

/// [VOSK, Save] The actor's position and rotation at the last save. It outlasts the TransformComponent.
class SavePositionComponent final : public BaseComponent, public IBeforeSerializationComponent {
public:
    static FieldTable Fields();
    void BeforeSync() override;
    Vector3Serialize Position, Rotation;
};

}   // namespace Components
