#pragma once

#include "Scripts/Components/Strategies/StrategyComponents.h"
#include "framework/core/Injected.h"

namespace Systems {

// Runs what the entity has to run once, as soon as it has been initialised.
class StrategyOnInitSystem final : public SystemOf<StrategyOnInitSystem, BaseSystem, IAfterEntityInit> {
public:
    void AfterEntityInit() override;

private:
    Required<StrategyOnInitComponent> strategyOnInit{this};
};

}   // namespace Systems
