#pragma once

#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace Components {

/// [Fortress] Marks the point of a fortress that must come into view before the fortress stops the tower.
class RightBorderPointMonoComponent final : public BehaviourOf<RightBorderPointMonoComponent> {};

/// [Fortress, Provider] Gives FortressAbilitySystem the right border point of the fortress's view.
class RightBorderPointProviderComponent final : public BaseProviderComponent<RightBorderPointMonoComponent> {};

}   // namespace Components
