#include "game/systems/GameFlow/LoseStateSystem.h"

#include "Scripts/Commands/Services.h"
#include "Scripts/Commands/UI.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"
#include "game/systems/GameFlow/BattleControl.h"

#include <algorithm>
#include <utility>

namespace Systems {

void LoseStateSystem::ProcessState(std::int32_t, std::int32_t) {
    CloseBattle(*Owner->World);
    PayHaul();
    EntityManager::Command(SaveCommand{});
    EntityManager::Command(ShowUICommand{Identifiers::LoseWindow_UIIdentifier});
}

// Runs after all other updates and before the frame is drawn, so that no quit, crash or kill can take the gold that the
// window shows.
void LoseStateSystem::PreFinishUpdate() {
    if (gameState->IsNeededState(State()) && PayHaul()) EntityManager::Command(SaveCommand{});
}

// The last shots may have earned gold in this very frame.
void LoseStateSystem::CommandGlobalReact(const ResetStateCommand&) {
    if (gameState->PreviousState == State() && PayHaul()) EntityManager::Command(SaveCommand{});
    paid = bonus = 0;
}

bool LoseStateSystem::PayHaul() {
    const int haul = SingleOf<CollectedGoldComponent>(*Owner->World).Value();
    if (haul == paid) return false;
    SingleOf<PlayerGoldComponent>(*Owner->World).ChangeValue(haul - std::exchange(paid, haul));
    int& record = SingleOf<MaxCollectedGoldFromLocationComponent>(*Owner->World).Value;
    record = std::max(record, haul - bonus);
    return true;
}

void LoseStateSystem::DoubleHaul() {
    auto& haul = SingleOf<CollectedGoldComponent>(*Owner->World);
    bonus = haul.Value();
    haul.ChangeValue(bonus);
    PayHaul();
}

}   // namespace Systems
