#pragma once

#include "framework/engine-binding/components/PhysicsComponents.h"
#include "game/systems/Combat/AreaDamage.h"
#include "game/systems/Weapons/BurstAttackSystem.h"

namespace Systems {

/// [Weapon, Abilities] The plasma gun's burst: each hit hurts every unit within the gun's collider. An interrupted
/// burst resumes where it stopped.
class PlasmaAttackSystem final : public SystemOf<PlasmaAttackSystem, BurstAttackSystem> {
protected:
    void Hit(Entity& gun, float damage) override;

private:
    Required<ContactFilter2DComponent> contactFilter{this};
    AreaDamage area;
};

}   // namespace Systems
