/*
 * Decides in each physics step whether the tower rolls, and passes the velocity to the derived
 * Roll. Commands set isMoving, while the road is checked afresh in each step, so a standing order
 * resumes by itself when the road opens.
 */
#include "game/systems/Tower/BaseTowerMoveSystem.h"

#include "Scripts/Components/GameFlow/BattleComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/World.h"
#include "framework/engine-binding/actors/Actor.h"

#include <utility>

namespace Systems {

void BaseTowerMoveSystem::FixedUpdateLocal() {
    if (!isMoving || !IsRoadOpen()) return Halt();
    isRolling = true;
    Roll(speed->Value() * direction->Direction());
}

bool BaseTowerMoveSystem::IsRoadOpen() const {
    return gameState->IsNeededState(Identifiers::BattleState) && IsAliveAndNotDead(Owner) &&
           Owner->World->GetSingleComponent<BattleInProgressGlobalTagComponent>();
}

void BaseTowerMoveSystem::CommandReact(const SetMoveCommand& command) { command.Move ? ContinueMoving() : Stop(); }

void BaseTowerMoveSystem::CommandReact(const DiffCounterCommand<float>& command) {
    // A change of -0.5 stops the tower; one of 0.5, or of 0, sets it moving.
    if (command.Id == Identifiers::MoveSpeed) command.Value < 0 ? Stop() : ContinueMoving();
}

// An order given before the view is ready is dropped, not remembered.
void BaseTowerMoveSystem::ContinueMoving() { isMoving = isMoving || IsViewReady(*Owner); }

void BaseTowerMoveSystem::Stop() {
    isMoving = false;
    Halt();
}

void BaseTowerMoveSystem::Halt() {
    if (std::exchange(isRolling, false)) Roll({0, 0});
}

}   // namespace Systems
