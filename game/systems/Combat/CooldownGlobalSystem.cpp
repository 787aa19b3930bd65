/*
 * Keeps a list of running cooldown components, fed by the global add and remove reactions, and
 * counts it down in the late update. Expired ones are collected in toRemove and removed in a
 * second pass, because the remove reaction edits the list being walked.
 */
#include "game/systems/Combat/CooldownGlobalSystem.h"

#include "Scripts/Commands/Combat.h"
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "foundation/Clock.h"
#include "framework/core/EntityManager.h"

#include <algorithm>

namespace Systems {

void CooldownGlobalSystem::UpdateLateLocal() {
    std::erase_if(cooldowns, [](const auto& cooldown) { return !IsAlive(cooldown.get()); });   // owner disposed
    for (const auto& cooldown : cooldowns) {
        cooldown->Cooldown -= foundation::Clock::DeltaTime();
        if (cooldown->Cooldown <= 0) toRemove.push_back(cooldown);
    }
    for (const auto& cooldown : toRemove) {
        if (!IsAlive(cooldown.get()) || cooldown->Cooldown > 0) continue;   // changed by a listener
        // The tag goes before the reactions, so a listener that calls StartCooldown adds a fresh
        // tag instead of resetting this one.
        cooldown->Owner->RemoveComponent<OnCooldownTagComponent>();
        RemoveComponentReactGlobal(*cooldown);
        RemoveComponentReactLocal(*cooldown);
    }
    toRemove.clear();
}

void CooldownGlobalSystem::CommandGlobalReact(const AddComponentReactGlobalCommand<OnCooldownTagComponent>& command) {
    const Entity& owner = *command.Value.Owner;
    if (owner.ContainsMask<AbilityTagComponent>())
        EntityManager::Default().Command(AbilityOnCooldownCommand{command.Value.Cooldown, owner.GetContainerIndex()});
    // A component listed twice would lose its time twice a frame.
    if (std::ranges::find(cooldowns, &command.Value) == cooldowns.end()) cooldowns.emplace_back(&command.Value);
}

void CooldownGlobalSystem::CommandGlobalReact(
    const RemoveComponentReactGlobalCommand<OnCooldownTagComponent>& command) {
    const auto place = std::ranges::find(cooldowns, &command.Value);
    if (place == cooldowns.end()) return;
    // The order of the list has no meaning, so the last entry can fill the gap.
    std::swap(*place, cooldowns.back());
    cooldowns.pop_back();
}

void CooldownGlobalSystem::CommandGlobalReact(const LocationLoadFinishedCommand&) {
    // Only the time is cleared here. The next late update removes the tags the usual way, with
    // both reactions.
    for (const auto& cooldown : cooldowns) cooldown->Cooldown = 0;
}

}   // namespace Systems
