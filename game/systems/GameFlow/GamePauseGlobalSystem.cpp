/*
 * Compares the number of pause lockers with the last known state in each update, and sets the
 * clock's scale to 0 or 1.
 */
#include "game/systems/GameFlow/GamePauseGlobalSystem.h"

#include "Scripts/Components/GameFlow/BattleComponents.h"
#include "foundation/Clock.h"
#include "framework/core/World.h"

namespace Systems {

void GamePauseGlobalSystem::InitSystem() { pauseLockers = &Owner->World->GetFilter<GamePauseLockerTagComponent>(); }

void GamePauseGlobalSystem::UpdateLocal() {
    pauseLockers->ForceUpdateFilter();
    const bool isLocked = pauseLockers->Count() > 0;
    // Acts on a change only: going from two lockers to one keeps the pause, and the last one to go
    // ends it.
    if (isLocked == isPaused) return;
    isPaused = isLocked;
    foundation::Clock::SetScale(isPaused ? 0 : 1);
}

}   // namespace Systems
