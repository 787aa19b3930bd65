#pragma once

#include "engine/scene/Prefab.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace Components {

// Where the column begins.
class BlockBottomPointMonoComponent final : public BehaviourOf<BlockBottomPointMonoComponent> {};
class BlockBottomPointMonoComponentProviderComponent final
    : public BaseProviderComponent<BlockBottomPointMonoComponent> {};

}   // namespace Components
