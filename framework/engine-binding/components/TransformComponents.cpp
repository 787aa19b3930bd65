#include "framework/engine-binding/components/TransformComponents.h"

#include "foundation/Fields.h"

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

void ActorChildsProviderComponent::GatherChildsGameObject() {
    GameObjects.clear();
    if (!Actor) return;
    const auto gather = [this](const auto& self, SceneObject& object) -> void {
        GameObjects.emplace_back(&object);
        for (const auto& child : object.Children())
            if (child->IsActiveItself()) self(self, *child);
    };
    gather(gather, Actor->Object());
}

}   // namespace Components
