/*
 * Keeps a plain pointer to the actor's transform between Init and Dispose, and serves positions
 * and rotations from it. Without an actor, Init removes the component from its entity. Reads
 * without a transform end in an exception, not a null access.
 */
#include "framework/engine-binding/components/RunhostTransformComponent.h"

#include <stdexcept>
#include "framework/engine-binding/actors/Actor.h"

namespace Components {

void RunhostTransformComponent::Init() {
    if (Actor)
        transform = &Actor->GetTransform();
    else
        Owner->RemoveComponent<RunhostTransformComponent>();
}

// Clearing the pointer makes later reads throw instead of following a stale address.
void RunhostTransformComponent::Dispose() { transform = nullptr; }

void RunhostTransformComponent::SetYAxisValue(float value) {
    // Only y changes: (1, 2, 3) with value 5 becomes (1, 5, 3).
    const glm::vec3 position = Position();
    Transform().SetPosition({position.x, value, position.z});
}

void RunhostTransformComponent::ThrowEmpty() const {
    throw std::logic_error((Owner ? Owner->NameInLog() : "an entity") +
                           " has no place: its actor is gone, or was never there");
}

}   // namespace Components

namespace VOSKFramework::Runhost {

engine::Transform& GetTransform(const Core::Entity& entity) {
    const auto* const transform = entity.GetComponent<Components::RunhostTransformComponent>();
    // A missing component throws here; one whose pointer is empty throws in Transform().
    if (!transform) throw std::logic_error(entity.NameInLog() + " has no RunhostTransformComponent");
    return transform->Transform();
}
const glm::vec3& GetPosition(const Core::Entity& entity) { return GetTransform(entity).Position(); }
const glm::quat& GetRotation(const Core::Entity& entity) { return GetTransform(entity).Rotation(); }

}   // namespace VOSKFramework::Runhost
