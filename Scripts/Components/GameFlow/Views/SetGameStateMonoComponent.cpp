/*
 * Turns a control's call into a command that carries the state chosen in the fields; the state
 * itself is not changed here.
 */
#include "Scripts/Components/GameFlow/Views/SetGameStateMonoComponent.h"

#include "Scripts/Commands/GameFlow.h"
#include "foundation/Fields.h"
#include "framework/core/EntityManager.h"

namespace Components {

FieldTable SetGameStateMonoComponent::Fields() { return foundation::TableOf<&SetGameStateMonoComponent::gameState>(); }

void SetGameStateMonoComponent::SetGameState() const {
    EntityManager::Command(ForceGameStateTransitionGlobalCommand{gameState});
}

}   // namespace Components
