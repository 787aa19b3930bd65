/*
 * Counts Delay down and destroys the entity on the first update that finds it spent.
 */
#include "game/systems/Presentation/RemoveToPoolAfterDelaySystem.h"

#include "foundation/Clock.h"

namespace Systems {

void RemoveToPoolAfterDelaySystem::UpdateLocal() {
    if (removeDelay->Delay <= 0) return Owner->VoskDestroy();
    removeDelay->Delay -= foundation::Clock::DeltaTime();
}

}   // namespace Systems
