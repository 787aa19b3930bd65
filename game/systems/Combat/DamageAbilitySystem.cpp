/*
 * Sends damage to a single living target, and can remember whom it has hit.
 */
#include "game/systems/Combat/DamageAbilitySystem.h"

#include "Scripts/Components/Combat/OneWayActionAbilityComponent.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "game/systems/Combat/Damage.h"

namespace Systems {

void DamageAbilitySystem::Execute(Entity* /*owner*/, Entity* target, bool enable) {
    // With this optional component a target already in its list is skipped; without it, every
    // execution hurts the target again.
    auto* const oneWay = Owner->GetComponent<OneWayActionAbilityComponent>();
    if (!enable || !IsAlive(target) || (oneWay && oneWay->Contains(*target))) return;

    Entity* const owner = AbilityOwner();
    Entity& dealer = owner ? *owner : *Owner;
    if (const auto damage = DamageOf(dealer))
        Damage(*target, &dealer, *damage);
    else
        VOSKDebug::LogWarning("no damage counter on " + dealer.ID);
    // The target is recorded even if no damage counter was found, so that it isn't tried again.
    if (oneWay) oneWay->Entities.emplace_back(target);
}

}   // namespace Systems
