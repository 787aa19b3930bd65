// An ability made of several: it holds them as a unit does, and executes them all.
#pragma once

#include "Scripts/Components/Abilities/AbilitiesHolderComponent.h"
#include "framework/core/Injected.h"
#include "game/systems/Abilities/BaseAbilitySystem.h"

namespace Systems {

class CompositeAbilitiesSystem final : public SystemOf<CompositeAbilitiesSystem, BaseAbilityNoPredicatesSystem,
                                                       IReactCommand<ExecutePassiveAbilityCommand>> {
public:
    using BaseAbilityNoPredicatesSystem::CommandReact;
    void Execute(Entity* owner, Entity* target, bool enable) override;
    void CommandReact(const ExecutePassiveAbilityCommand& command) override;   // only those with a PassiveAbilityTag

private:
    void ExecuteOn(Entity& ability, const ExecuteAbilityCommand& command);

    Required<AbilitiesHolderComponent> abilitiesHolder{this};
};

}   // namespace Systems
