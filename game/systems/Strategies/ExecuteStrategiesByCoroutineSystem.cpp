/*
 * Initialises the holder's strategies once, then runs them all against the owner, in the holder's
 * order, at each custom update.
 */
#include "game/systems/Strategies/ExecuteStrategiesByCoroutineSystem.h"

#include "game/strategies/graph/Strategy.h"

namespace Systems {

void ExecuteStrategiesByCoroutineSystem::InitSystem() {
    for (const auto& strategy : holder->Strategies) strategy->Init();
}

void ExecuteStrategiesByCoroutineSystem::UpdateCustom() {
    for (const auto& strategy : holder->Strategies) strategy->Run(*Owner);
}

}   // namespace Systems
