/*
 * Applies damage commands to health, marks the entity dead at zero or below, and reports each blow
 * it has processed.
 */
#include "game/systems/Combat/HealthSystem.h"

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/components/SharedComponents.h"

namespace Systems {

// Covers a view that is ready already; otherwise InitAfterView opens the gate.
void HealthSystem::InitSystem() { isReady = IsViewReady(*Owner); }

void HealthSystem::CommandReact(const DamageCommand<float>& command) {
    if (!isReady || Owner->ContainsMask<IsDeadTagComponent>()) return;
    health->ChangeValue(-command.DamageValue);
    actions->ExecuteAction(Identifiers::OnDamageRecieved);
    if (health->Value() <= 0) {
        AddComponentReactLocal(Owner->AddComponent<IsDeadTagComponent>());
        Owner->Command(IsDeadCommand{});
    }
    // Sent for the fatal blow too, which PlayerDeathSystem relies on. Ignored blows never get
    // here.
    Owner->Command(AfterCommand<DamageCommand<float>>{command});
}

}   // namespace Systems
