#pragma once

#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"

namespace Components {

// Marks the point of a unit's view from which its damage numbers rise. A unit without one shows no numbers.
class DamageShowingPointMonoComponent final : public BehaviourOf<DamageShowingPointMonoComponent> {
public:
    const glm::vec3& Position() const { return GetTransform().Position(); }
};

}   // namespace Components
