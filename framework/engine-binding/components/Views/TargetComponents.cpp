#include "framework/engine-binding/components/Views/TargetComponents.h"

#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "framework/engine-binding/physics/NeededCollider.h"

namespace Components {

void TargetMonoComponent::OnCreated() {
    if (GetTypeRecord().hash == foundation::typeHash<TargetMonoComponent>) NeededCollider(*this);
}

glm::vec3 TargetMonoComponent::Position() const { return {NeededCollider(*this).WorldBounds().Centre(), 0}; }

glm::vec3 TargetProviderComponent::Target() const {
    // The transform lasts until the end of the frame, but the Actor handle is null as soon as its object is destroyed.
    return Get() ? Get()->Position() : GetPosition(*Owner);
}

glm::vec3 AimPointOf(const Entity& target) {
    const auto* const provider = target.GetComponent<TargetProviderComponent>();
    return provider ? provider->Target() : GetPosition(target);
}

}   // namespace Components
