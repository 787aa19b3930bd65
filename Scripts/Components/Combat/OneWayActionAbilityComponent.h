#pragma once

#include "framework/core/Entity.h"

#include <algorithm>
#include <vector>

namespace Components {

/// [Abilities] Remembers the targets of an ability, so that DamageAbilitySystem hurts none of them twice.
class OneWayActionAbilityComponent final : public BaseComponent {
public:
    bool Contains(Entity& target) const {
        return std::ranges::find(Entities, &target, &AliveEntity::Get) != Entities.end();
    }
    std::vector<AliveEntity> Entities;
};

}   // namespace Components
