/*
 * Hurts the units in a circle whose centre and damage come from the saw, and whose radius comes
 * from the ability.
 */
#include "game/systems/Weapons/Saw/SawDiscDamageAbilitySystem.h"

#include "Scripts/Components/Weapons/Views/WeaponPoints.h"
#include "game/systems/Combat/Cooldowns.h"
#include "game/systems/Combat/Damage.h"

namespace Systems {

void SawDiscDamageAbilitySystem::Execute(Entity* owner, Entity* /*target*/, bool enable) {
    if (!enable) return;
    // Started before the checks below, so a use that finds no disc point or no damage still costs
    // a cooldown.
    StartCooldown(*Owner, cooldown->Value());
    const Entity* const saw = AbilityOwner();
    const auto* const disc = saw ? saw->GetComponent<AOEDamageCenterPointMonoComponentProviderComponent>() : nullptr;
    const auto damage = saw ? DamageOf(*saw) : std::nullopt;
    if (!disc || !disc->Get() || !damage) return;
    area.HurtInCircle(disc->Get()->GetTransform().Position(), radius->radius, contactFilter->Filter2D, owner, *damage);
}

}   // namespace Systems
