#include "framework/core/systems/TimersGlobalSystem.h"

#include "foundation/Clock.h"
#include "framework/core/World.h"
#include "framework/core/components/TimersHolderComponent.h"

namespace Systems {

void TimersGlobalSystem::InitSystem() { filter = &Owner->World->GetFilter<TimersHolderComponent>(); }

void TimersGlobalSystem::PriorityUpdateLocal() {
    for (Entity& entity : *filter)   // the filter learns of a removed holder only at the end of the frame
        if (auto* const timers = entity.GetComponent<TimersHolderComponent>())
            timers->UpdateAllTimers(foundation::Clock::DeltaTime());
}

}   // namespace Systems
