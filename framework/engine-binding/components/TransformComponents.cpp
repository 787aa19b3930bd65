#include "framework/engine-binding/components/TransformComponents.h"

#include "foundation/Fields.h"
#include "framework/core/Entity.h"

namespace Components {

FieldTable TransformComponent::Fields() {
    return foundation::TableOf<&TransformComponent::PositionSave, &TransformComponent::RotationSave>();
}

void TransformComponent::SetPosition(const glm::vec3& position) {
    Position = position;
    IsDirty = true;
}

void TransformComponent::SetRotation(const glm::quat& rotation) {
    Rotation = rotation;
    IsDirty = true;
}

void TransformComponent::BeforeSync() {
    PositionSave = Position;
    RotationSave = EulerFromRotation(Rotation);
}

void TransformComponent::AfterSync() {
    Position = PositionSave;
    Rotation = RotationFromEuler(RotationSave);
}

FieldTable SavePositionComponent::Fields() {
    return foundation::TableOf<&SavePositionComponent::Position, &SavePositionComponent::Rotation>();
}

void SavePositionComponent::BeforeSync() {
    auto* const transform = Owner->GetComponent<TransformComponent>();
    if (!transform) return;
    transform->BeforeSync();
    Position = transform->PositionSave;
    Rotation = transform->RotationSave;
}

}   // namespace Components
