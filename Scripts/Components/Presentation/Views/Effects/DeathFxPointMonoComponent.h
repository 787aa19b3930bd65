#pragma once

#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"

namespace Components {

// Marks the place of a unit's view where its death effect appears.
class DeathFxPointMonoComponent final : public BehaviourOf<DeathFxPointMonoComponent> {};

}   // namespace Components
