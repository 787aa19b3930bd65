#pragma once

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"

namespace Systems {

/// [Abilities] Forwards an ability's AbilityWasExecutedCommand to the unit that owns it.
class SendToAbilityOwnerAbilityWasExecutedSystem final
    : public SystemOf<SendToAbilityOwnerAbilityWasExecutedSystem, BaseSystem,
                      IReactCommand<AbilityWasExecutedCommand>> {
public:
    void CommandReact(const AbilityWasExecutedCommand& command) override;

private:
    Required<AbilityOwnerComponent> abilityOwner{this};
};

}   // namespace Systems
