/*
 * Answers where a unit can be aimed at, taking the best source present: a mark in the view, then
 * the actor's or entity's own position. Marks that depend on a collider look it up on creation and
 * throw if their object has none.
 */
#include "framework/engine-binding/components/ViewPoints.h"

#include "foundation/Fields.h"
#include "framework/engine-binding/components/ActorComponents.h"

#include <stdexcept>

namespace Components {

namespace {

Collider* ColliderBeside(const Behaviour& mark) {
    if (auto* const collider = mark.Object().Get<Collider>()) return collider;
    throw std::logic_error(std::string(mark.GetTypeRecord().name) + " needs a collider on its object");
}

}   // namespace

void BodyBoundsMonoComponent::OnCreated() { cachedCollider = ColliderBeside(*this); }

void TargetMonoComponent::OnCreated() {
    // Exact-point marks answer from their transform and need no collider. Another heir that keeps
    // the base Position() would find cachedCollider empty.
    if (GetTypeRecord().hash == foundation::typeHash<TargetMonoComponent>) cachedCollider = ColliderBeside(*this);
}

// The centre has only x and y, so z is set to 0.
glm::vec3 TargetMonoComponent::Position() const { return {cachedCollider->WorldBounds().Centre(), 0}; }

glm::vec3 TargetProviderComponent::Target() const {
    return Get() ? Get()->Position() : Actor->GetTransform().Position();
}

glm::vec3 AimPointOf(const Entity& target) {
    const auto* const provider = target.GetComponent<TargetProviderComponent>();
    return provider ? provider->Target() : GetPosition(target);
}

FieldTable IndexedSpawnPointMonoComponent::Fields() {
    return foundation::TableOf<&IndexedSpawnPointMonoComponent::index>();
}

}   // namespace Components
