// Points and bounds of a view that others aim at, shoot from or stop at.
#pragma once

#include "engine/physics/Collider.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace Components {

// The collider on its object tells where the body is.
class BodyBoundsMonoComponent final : public BehaviourOf<BodyBoundsMonoComponent> {
public:
    void OnCreated() override;
    const engine::Bounds& Bounds() const { return cachedCollider->WorldBounds(); }

private:
    Handle<Collider> cachedCollider;
};
class BodyBoundsProviderComponent final : public BaseProviderComponent<BodyBoundsMonoComponent> {};

// Where a unit is aimed at: the middle of the collider on this object, or the very place of the object.
class TargetMonoComponent : public BehaviourOf<TargetMonoComponent> {
public:
    void OnCreated() override;
    virtual glm::vec3 Position() const;

private:
    Handle<Collider> cachedCollider;
};
class TargetExactPointMonoComponent final : public BehaviourOf<TargetExactPointMonoComponent, TargetMonoComponent> {
public:
    glm::vec3 Position() const override { return GetTransform().Position(); }
};
class TargetProviderComponent final : public BaseProviderComponent<TargetMonoComponent> {
public:
    glm::vec3 Target() const;   // where it stands, when the view has no such mark
};
glm::vec3 AimPointOf(const Entity& target);   // the same without the provider, too

// Where shots and units come out.
class SpawnPointMonoComponent : public BehaviourOf<SpawnPointMonoComponent> {
public:
    const glm::vec3& Position() const { return GetTransform().Position(); }
    const glm::quat& Rotation() const { return GetTransform().Rotation(); }
    const glm::vec3& LocalPosition() const { return GetTransform().LocalPosition(); }
};
class IndexedSpawnPointMonoComponent final
    : public BehaviourOf<IndexedSpawnPointMonoComponent, SpawnPointMonoComponent> {
public:
    static FieldTable Fields();
    int index = 0;
};
class SpawnPointMonoComponentProviderComponent final : public BaseProviderComponent<SpawnPointMonoComponent> {};

}   // namespace Components
