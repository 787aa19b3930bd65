#pragma once

#include "framework/core/Entity.h"

#include <algorithm>
#include <vector>

namespace Components {

// An ability that acts on nobody twice.
class OneWayActionAbilityComponent final : public BaseComponent {
public:
    bool Contains(Entity& target) const {
        return std::ranges::find(Entities, &target, &AliveEntity::Get) != Entities.end();
    }
    std::vector<AliveEntity> Entities;
};

}   // namespace Components
