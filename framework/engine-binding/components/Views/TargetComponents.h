// The point of a unit that weapons aim at.
#pragma once

#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace Components {

// Where a unit is aimed at: the middle of the collider on this object, or the very place of the object.
class TargetMonoComponent : public BehaviourOf<TargetMonoComponent> {
public:
    void OnCreated() override;
    virtual glm::vec3 Position() const;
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

}   // namespace Components
