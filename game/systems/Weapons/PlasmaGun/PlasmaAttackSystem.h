#pragma once

#include "framework/engine-binding/components/PhysicsComponents.h"
#include "game/systems/Combat/AreaDamage.h"
#include "game/systems/Weapons/BurstAttackSystem.h"

namespace Systems {

// Hurts everybody within the gun's own collider. A burst that is broken off goes on where it was.
class PlasmaAttackSystem final : public SystemOf<PlasmaAttackSystem, BurstAttackSystem> {
protected:
    void Hit(Entity& gun, float damage) override;

private:
    Required<ContactFilter2DComponent> contactFilter{this};
    AreaDamage area;
};

}   // namespace Systems
