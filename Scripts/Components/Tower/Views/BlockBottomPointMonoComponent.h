#pragma once

#include "engine/scene/Prefab.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace Components {

// Marks the point of the chassis on which the lowest block stands.
class BlockBottomPointMonoComponent final : public BehaviourOf<BlockBottomPointMonoComponent> {};

/// [Tower, Provider] Gives systems the point on which the column begins.
class BlockBottomPointMonoComponentProviderComponent final
    : public BaseProviderComponent<BlockBottomPointMonoComponent> {};

}   // namespace Components
