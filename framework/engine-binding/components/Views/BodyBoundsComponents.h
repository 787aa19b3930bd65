#pragma once

#include "engine/physics/Collider.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"
#include "framework/engine-binding/physics/NeededCollider.h"

namespace Components {

// Marks the collider that outlines a unit's body.
class BodyBoundsMonoComponent final : public BehaviourOf<BodyBoundsMonoComponent> {
public:
    void OnCreated() override { NeededCollider(*this); }
    const engine::Bounds& Bounds() const {
        if (!collider) collider = &NeededCollider(*this);
        return collider->WorldBounds();
    }

private:
    mutable Handle<engine::Collider> collider;   // cached: the crowd asks for every body in every frame
};

/// [VOSK, Provider] The bounds of a unit's body, for contact tests and the sweep of ultimate attacks.
class BodyBoundsProviderComponent final : public BaseProviderComponent<BodyBoundsMonoComponent> {};

}   // namespace Components
