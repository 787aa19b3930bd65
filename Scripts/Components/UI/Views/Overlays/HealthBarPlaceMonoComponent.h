#pragma once

#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace Components {

/// [UI, HealthBar] The point on a unit's view that its health bar follows, and the size of that bar.
class HealthBarPlaceMonoComponent final : public BehaviourOf<HealthBarPlaceMonoComponent> {
public:
    static FieldTable Fields();
    float HpBarScale = 1;
};

/// [UI, HealthBar, Provider] Finds the place for the health bar on an entity's view.
class HealthBarPlaceProviderComponent final : public EagerProviderComponent<HealthBarPlaceMonoComponent> {};

}   // namespace Components
