// An ability that hurts its target, by the "Damage" of the unit it belongs to, or by its own when it belongs to nobody.
#pragma once

#include "game/systems/Abilities/BaseAbilitySystem.h"

namespace Systems {

class DamageAbilitySystem final : public SystemOf<DamageAbilitySystem, BaseAbilitySystem> {
public:
    void Execute(Entity* owner, Entity* target, bool enable) override;
};

}   // namespace Systems
