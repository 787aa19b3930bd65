// Bodies, colliders and layers of an entity's view.
#pragma once

#include "engine/physics/Collider.h"
#include "engine/physics/ContactFilter.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/WalkingAgent.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"
#include "framework/engine-binding/containers/Identifiers.h"

namespace Components {

/// [VOSK, Physics, Provider] The rigid body of the view, which movement systems and projectiles drive.
class Rigidbody2DProviderComponent final : public BaseProviderComponent<RigidBody> {};

/// [VOSK, Physics, Provider] The entity's collider, for overlap queries. It is enabled when the view is reported ready.
class Collider2DComponent final : public EagerProviderComponent<Collider> {
public:
    void InitAfterView() override;
};

class NavMeshAgentComponent final : public ActorPartProviderComponent<WalkingAgent, LookIn::OwnObject> {
public:
    float Radius() const;   // in world units
    void SetDestination(const glm::vec3& destination) { NeededAgent().WalkTo(destination); }
    void Teleport(const glm::vec3& position) { NeededAgent().Warp(position); }
    void Stop() { NeededAgent().Stop(); }

private:
    WalkingAgent& NeededAgent() const;   // throws when the actor has no agent
};

class Rigidbody2DDefaultSettingsComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    bool IsKinematic = true;   // the body's mode when the unit is spawned
};

/// [VOSK, Physics, Layer] The layer on which the unit's colliders lie, which decides what they touch.
class PhysicsLayerComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    engine::Layer Layer;
};

/// [VOSK, Physics, Layer] The layers in which the entity searches for other units.
class PhysicLayerMaskComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    engine::LayerMask LayerMask;
};

/// [VOSK, Physics] Selects the colliders that the entity's attacks can hit.
class ContactFilter2DComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    ContactFilter Filter2D;
};

/// [VOSK, Layer] Translates layer identifiers from designer data into the engine's layer indices.
class LayerProviderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    int GetLayerIndex(std::int32_t layerIdentifier) const;
    std::vector<LayerIdentifier> Layers;
};

}   // namespace Components
