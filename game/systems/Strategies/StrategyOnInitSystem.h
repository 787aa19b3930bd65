#pragma once

#include "framework/core/Injected.h"
#include "game/strategies/components/StrategyComponents.h"

namespace Systems {

/// [Strategy] Runs the entity's start-up strategies once, right after the entity is initialised.
class StrategyOnInitSystem final : public SystemOf<StrategyOnInitSystem, BaseSystem, IAfterEntityInit> {
public:
    void AfterEntityInit() override;

private:
    Required<StrategyOnInitComponent> strategyOnInit{this};
};

}   // namespace Systems
