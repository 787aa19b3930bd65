// The point of a unit that weapons aim at.
#pragma once

#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace Components {

// Marks a unit's aim point: the centre of the collider on this object. The heir below uses the object's position.
class TargetMonoComponent : public BehaviourOf<TargetMonoComponent> {
public:
    void OnCreated() override;
    virtual glm::vec3 Position() const;
};
class TargetExactPointMonoComponent final : public BehaviourOf<TargetExactPointMonoComponent, TargetMonoComponent> {
public:
    glm::vec3 Position() const override { return GetTransform().Position(); }
};
/// [VOSK, Provider] The point of a unit that weapons aim at.
class TargetProviderComponent final : public EagerProviderComponent<TargetMonoComponent> {
public:
    glm::vec3 Target() const;   // the unit's position if the view has no marker
};
glm::vec3 AimPointOf(const Entity& target);   // the unit's position if it has no provider

}   // namespace Components
