/*
 * Runs the strategy of the required component first, if it is set, then each IStrategyOnInit of
 * the owner.
 */
#include "game/systems/Strategies/StrategyOnInitSystem.h"

#include "game/strategies/graph/Strategy.h"

namespace Systems {

void StrategyOnInitSystem::AfterEntityInit() {
    if (const auto strategy = strategyOnInit->Strategy) strategy->Run(*Owner);
    for (IStrategyOnInit* const others : Owner->GetComponentsByType<IStrategyOnInit>()) others->Execute(*Owner);
}

}   // namespace Systems
