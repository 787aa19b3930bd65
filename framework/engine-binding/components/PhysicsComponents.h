// Bodies, colliders and layers of an entity's view.
#pragma once

#include "engine/physics/Collider.h"
#include "engine/physics/ContactFilter.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/WalkingAgent.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"
#include "framework/engine-binding/containers/Identifiers.h"

namespace Components {

class Rigidbody2DProviderComponent final : public BaseProviderComponent<RigidBody> {};

// The collider is switched on when the view is ready.
class Collider2DComponent final : public BaseProviderComponent<Collider> {
public:
    void InitAfterView() override;
};

class NavMeshAgentComponent final : public BaseProviderComponent<WalkingAgent> {
public:
    float Radius() const;   // in the world
    void SetDestination(const glm::vec3& destination) { Get()->WalkTo(destination); }
    void Teleport(const glm::vec3& position) { Get()->Warp(position); }
    void Stop() { Get()->Stop(); }
};

class Rigidbody2DDefaultSettingsComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    bool IsKinematic = true;   // when it is spawned
};

class PhysicsLayerComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    engine::Layer Layer;   // of the unit's colliders
};

class PhysicLayerMaskComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    engine::LayerMask LayerMask;   // where to look for others
};

class ContactFilter2DComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    ContactFilter Filter2D;   // what its attacks find
};

class LayerProviderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    int GetLayerIndex(std::int32_t layerIdentifier) const;
    std::vector<LayerIdentifier> Layers;
};

}   // namespace Components
