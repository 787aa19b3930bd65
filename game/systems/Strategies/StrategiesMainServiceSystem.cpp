/*
 * Fetches the world's StateInfoComponent filter once and keeps a pointer to it.
 */
#include "game/systems/Strategies/StrategiesMainServiceSystem.h"

#include "framework/core/World.h"
#include "game/strategies/components/StrategyComponents.h"

namespace Systems {

void StrategiesMainServiceSystem::InitSystem() { stackInfos = &Owner->World->GetFilter<StateInfoComponent>(); }

}   // namespace Systems
