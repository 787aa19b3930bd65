#pragma once

#include "Scripts/Components/Combat/AttackComponents.h"
#include "Scripts/Components/Combat/CooldownComponents.h"
#include "framework/core/Injected.h"
#include "framework/engine-binding/components/PhysicsComponents.h"
#include "game/systems/Abilities/BaseAbilitySystem.h"
#include "game/systems/Combat/AreaDamage.h"

namespace Systems {

/// [Weapon, Abilities] The saw's automatic attack: hurts every unit around the disc at once, then starts the cooldown.
class SawDiscDamageAbilitySystem final : public SystemOf<SawDiscDamageAbilitySystem, BaseAbilitySystem> {
public:
    void Execute(Entity* owner, Entity* target, bool enable) override;

private:
    Required<AOERadiusComponent> radius{this};
    Required<ContactFilter2DComponent> contactFilter{this};
    Required<CooldownComponent> cooldown{this};
    AreaDamage area;
};

}   // namespace Systems
