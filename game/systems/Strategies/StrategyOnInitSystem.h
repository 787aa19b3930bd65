#pragma once

#include "framework/core/Injected.h"
#include "game/strategies/components/StrategyComponents.h"

namespace Systems {

// Runs what the entity has to run once, as soon as it has been initialised.
class StrategyOnInitSystem final : public SystemOf<StrategyOnInitSystem, BaseSystem, IAfterEntityInit> {
public:
    void AfterEntityInit() override;

private:
    Required<StrategyOnInitComponent> strategyOnInit{this};
};

}   // namespace Systems
