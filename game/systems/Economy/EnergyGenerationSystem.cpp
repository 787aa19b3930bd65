#include "game/systems/Economy/EnergyGenerationSystem.h"

#include "foundation/Clock.h"

namespace Systems {

// A frame brings at most one unit; progress beyond it is dropped.
void EnergyGenerationSystem::UpdateLocal() {
    if (!gameState->IsNeededState(Identifiers::BattleState)) return;
    progress->Progress += rate->Value() * foundation::Clock::DeltaTime();
    if (progress->Progress < 1) return;
    progress->Progress = 0;
    energy->ChangeValue(1);
}

void EnergyGenerationSystem::CommandGlobalReact(const ResetStateCommand&) {
    energy->SetValue(0);
    progress->Progress = 0;
}

void EnergyGenerationSystem::CommandGlobalReact(const EnergyRewardRequestCommand&) {
    energy->ChangeValue(bonus->GetBonusValue());
}

}   // namespace Systems
