#pragma once

#include "Scripts/Components/Abilities/AbilitiesHolderComponent.h"
#include "framework/core/Injected.h"
#include "game/systems/Abilities/BaseAbilitySystem.h"

namespace Systems {

/// [Abilities] Makes one ability of several: it holds them as a unit does, and executes them all.
class CompositeAbilitiesSystem final : public SystemOf<CompositeAbilitiesSystem, BaseAbilityNoPredicatesSystem,
                                                       IReactCommand<ExecutePassiveAbilityCommand>> {
public:
    static constexpr std::string_view RequiredAtContainer[]{"AbilitiesSystem"};

    using BaseAbilityNoPredicatesSystem::CommandReact;
    void Execute(Entity* owner, Entity* target, bool enable) override;
    void CommandReact(const ExecutePassiveAbilityCommand& command) override;   // reaches parts with a PassiveAbilityTag

private:
    void ExecuteOn(Entity& ability, const ExecuteAbilityCommand& command);

    Required<AbilitiesHolderComponent> abilitiesHolder{this};
};

}   // namespace Systems
