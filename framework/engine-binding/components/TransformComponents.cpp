/*
 * Converts position and rotation between the live form, a vector and a quaternion, and the saved
 * form, two serializable vectors. BeforeSync fills the saved form and AfterSync restores the live
 * one from it. SavePositionComponent copies the saved form of the TransformComponent beside it.
 */
#include "framework/engine-binding/components/TransformComponents.h"

#include "foundation/PackedFields.h"
#include "framework/core/Entity.h"

namespace Components {

using foundation::Keyed;

FieldTable TransformComponent::Fields() {
    return foundation::TableOf<Keyed<&TransformComponent::PositionSave, 0>,
                               Keyed<&TransformComponent::RotationSave, 1>>();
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
    PositionSave = Vector3Serialize(Position);
    RotationSave = Vector3Serialize(EulerFromRotation(Rotation));
}

// Writes the live fields directly, so loading does not set IsDirty.
void TransformComponent::AfterSync() {
    Position = PositionSave.AsVector();
    Rotation = RotationFromEuler(RotationSave.AsVector());
}

FieldTable SavePositionComponent::Fields() {
    return foundation::TableOf<Keyed<&SavePositionComponent::Position, 0>,
                               Keyed<&SavePositionComponent::Rotation, 1>>();
}

void SavePositionComponent::BeforeSync() {
    auto* const transform = Owner ? Owner->GetComponent<TransformComponent>() : nullptr;
    // Without a transform the values of the last save stay as they are.
    if (!transform) return;
    // The transform's saved fields may still be older than its live ones, so they are refreshed
    // before being copied.
    transform->BeforeSync();
    Position = transform->PositionSave;
    Rotation = transform->RotationSave;
}

}   // namespace Components
