/*
 * Rolls the wheels in each update while a battle is in progress and the owner is alive, at a rate
 * taken from the MoveSpeed counter.
 */
#include "game/systems/Presentation/WheelAnimationSystem.h"

#include "Scripts/Components/GameFlow/BattleComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Clock.h"
#include "framework/core/EntityManager.h"
#include "framework/engine-binding/actors/Actor.h"

namespace Systems {

void WheelAnimationSystem::InitAfterView() {
    if (Actor) wheels = Actor->TryGetComponents<WheelMonoComponent>();
}

void WheelAnimationSystem::UpdateLocal() {
    if (!gameState->IsNeededState(Identifiers::BattleState) || !IsAliveAndNotDead(Owner) ||
        !EntityManager::GetSingleComponent<BattleInProgressGlobalTagComponent>())
        return;
    const auto speed = counters->TryGetValue<float>(Identifiers::MoveSpeed);
    if (!speed || *speed < 0) return;
    // Rolling without slipping turns a wheel by speed / radius radians a second. Speed 2 and
    // radius 0.5 give 4 radians, about 229 degrees, so a frame of 0.02 seconds turns it by about
    // -4.6.
    for (const auto& wheel : wheels)
        if (wheel) wheel->RotateWheel(-glm::degrees(*speed / wheel->Radius()) * foundation::Clock::DeltaTime());
}

}   // namespace Systems
