/*
 * Deals area damage around the ability entity's own position, with the amount read from that
 * entity's own counter.
 */
#include "game/systems/Combat/AOEDamageAbilitySystem.h"

#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "game/systems/Combat/Damage.h"

namespace Systems {

void AOEDamageAbilitySystem::Execute(Entity* owner, Entity* /*target*/, bool enable) {
    // Disabling the ability or lacking the counter leaves this empty, so nobody is hurt. The owner
    // parameter serves only as the dealer.
    if (const auto damage = enable ? DamageOf(*Owner) : std::nullopt)
        area.HurtInCircle(GetPosition(EntityOnField(*Owner)), radius->radius, contactFilter->Filter2D, owner, *damage);
}

}   // namespace Systems
