/*
 * Puts an entity on cooldown, or resets the time of a running one without announcing it again.
 */
#include "game/systems/Combat/Cooldowns.h"

#include "framework/core/commands/GenericCommands.h"

namespace Systems {

void StartCooldown(Entity& entity, float seconds) {
    if (auto* const running = entity.GetComponent<OnCooldownTagComponent>()) {
        running->Cooldown = seconds;
        return;
    }
    auto& cooldown = entity.AddComponent<OnCooldownTagComponent>();
    cooldown.Cooldown = seconds;
    // The time must be set first, because CooldownGlobalSystem reads it in this reaction.
    AddComponentReactGlobal(cooldown);
}

}   // namespace Systems
