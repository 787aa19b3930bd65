#pragma once

#include "game/systems/Abilities/BaseAbilitySystem.h"

namespace Systems {

/// [Abilities, Damage] Hurts the ability's target by the "Damage" counter of the ability's owner, or by its own if it
/// has no owner.
class DamageAbilitySystem final : public SystemOf<DamageAbilitySystem, BaseAbilitySystem> {
public:
    void Execute(Entity* owner, Entity* target, bool enable) override;
};

}   // namespace Systems
