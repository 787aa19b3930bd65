/*
 * Adds a counter modifier to the target when switched on and removes it when switched off, both
 * under the config's StatusIdentifier. The modifier keeps the owner's guid between the two calls.
 */
#include "game/systems/Abilities/SlowDownAbilitySystem.h"

#include "framework/core/Entity.h"
#include "framework/core/counters/CounterCommands.h"

namespace Systems {

void SlowDownAbilitySystem::Execute(Entity* /*owner*/, Entity* target, bool enable) {
    if (!IsAlive(target)) return;
    const auto& modifier = config->FloatModifier;
    const foundation::Guid& slower = modifier->ModifierGuid();   // the owner that last switched the ability on
    // Removal comes before the owner checks, so it still works when the owner is gone.
    if (!enable)
        return target->Command(RemoveCounterModifierCommand<float>{config->StatusIdentifier(), slower, modifier});

    const Entity* const owner = AbilityOwner();
    if (!owner || !IsAliveAndNotDead(Owner)) return;
    modifier->SetModifierGuid(owner->GUID);
    target->Command(AddCounterModifierCommand<float>{config->StatusIdentifier(), slower, modifier, config->IsUnique});
}

}   // namespace Systems
