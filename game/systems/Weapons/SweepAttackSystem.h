// The laser and the plasma ultimate: a point moves across the field, away from the tower, and all guns aim at it.
#pragma once

#include "Scripts/Components/Weapons/UltimateComponents.h"
#include "framework/engine-binding/components/PhysicsComponents.h"
#include "game/systems/Combat/Ticker.h"
#include "game/systems/Weapons/UltimateAttackSystem.h"

#include <vector>

#include <glm/vec3.hpp>

namespace Systems {

class SweepAttackSystem : public UltimateAttackSystem {
protected:
    void Start() override { ticker.Restart(); }
    bool IsHitDue() { return ticker.Tick(timeBetweenAttack->Value()); }
    // As `progress` goes from 0 to 1, the point crosses `fieldRatio` of the field's width.
    void MovePoint(glm::vec3& point, float progress, float fieldRatio) const;
    void HurtEnemies(Entity& dealer, float weaponDamage);   // once for each collider in `hits`

    Required<ContactFilter2DComponent> contactFilter{this};
    std::vector<Collider*> hits;   // reused, so that a hit allocates nothing

private:
    Required<TimeBetweenAttackComponent> timeBetweenAttack{this};
    Required<DamageMultiplierComponent> damageMultiplier{this};
    Ticker ticker;
};

}   // namespace Systems
