/*
 * Runs an ability's Execute in answer to commands, with or without asking its predicates first.
 * BaseAbilitySystem adds the check and leaves the rest to BaseAbilityNoPredicatesSystem, while
 * passive abilities call Execute directly.
 */
#include "game/systems/Abilities/BaseAbilitySystem.h"

#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "Scripts/Components/Abilities/AbilityPredicateComponent.h"
#include "framework/core/Entity.h"
#include "game/strategies/components/StateContextComponent.h"

namespace Systems {

namespace {

// An ability without AbilityPredicateComponent is ready.
bool IsReady(Entity& ability, Entity* target, Entity* owner) {
    auto* const predicates = ability.GetComponent<AbilityPredicateComponent>();
    return !predicates || predicates->IsReady(owner, target);
}

}   // namespace

void BaseAbilityNoPredicatesSystem::CommandReact(const ExecuteAbilityCommand& command) {
    try {
        Execute(command.Owner, command.Target, command.Enabled);
    } catch (...) {
        // The owner's graph may now wait for something that has not begun, such as a cooldown.
        if (IsAlive(command.Owner))
            if (auto* const context = command.Owner->GetComponent<StateContextComponent>()) context->DecideLater();
        // Rethrown, so the caller still sees the failure and AbilityWasExecutedCommand below is
        // not sent.
        throw;
    }
    Owner->Command(AbilityWasExecutedCommand{this, command.Enabled});
}

// Switching off skips the predicates, so an ability can end even when its conditions no longer
// hold.
void BaseAbilitySystem::CommandReact(const ExecuteAbilityCommand& command) {
    if (!command.Enabled || command.IgnorePredicates || IsReady(*Owner, command.Target, command.Owner))
        BaseAbilityNoPredicatesSystem::CommandReact(command);
}

// Null if the ability has no AbilityOwnerComponent.
Entity* BaseAbilitySystem::AbilityOwner() const {
    const auto* const owner = Owner->GetComponent<AbilityOwnerComponent>();
    return owner ? owner->AbilityOwner.Get() : nullptr;
}

// Unlike the active kind, sends no AbilityWasExecutedCommand.
void BasePassiveAbilitySystem::CommandReact(const ExecutePassiveAbilityCommand& command) {
    if (!command.Enabled || IsReady(*Owner, command.Target, command.Owner))
        Execute(command.Owner, command.Target, command.Enabled);
}

}   // namespace Systems
