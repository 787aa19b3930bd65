#pragma once

#include "Scripts/Components/Combat/AttackComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/serialization/INotCore.h"
#include "framework/engine-binding/components/PhysicsComponents.h"
#include "game/systems/Abilities/BaseAbilitySystem.h"
#include "game/systems/Combat/AreaDamage.h"

namespace Systems {

/// [Abilities, Damage] Hurts every unit within a radius of its entity at once, as an exploding grenade does.
class AOEDamageAbilitySystem final : public SystemOf<AOEDamageAbilitySystem, BaseAbilitySystem, INotCore> {
public:
    void Execute(Entity* owner, Entity* target, bool enable) override;

private:
    Required<AOERadiusComponent> radius{this};
    Required<ContactFilter2DComponent> contactFilter{this};
    AreaDamage area;
};

}   // namespace Systems
