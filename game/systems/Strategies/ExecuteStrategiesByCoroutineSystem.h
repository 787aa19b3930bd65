#pragma once

#include "framework/core/Injected.h"
#include "framework/engine-binding/CustomUpdates.h"
#include "framework/engine-binding/Names.h"
#include "game/strategies/components/StrategyComponents.h"

namespace Systems {

/// [Strategy] Runs the entity's strategies once every UpdatePeriod, starting one period after it is initialised.
class ExecuteStrategiesByCoroutineSystem final
    : public SystemOf<ExecuteStrategiesByCoroutineSystem, BaseSystem, ICustomUpdatable> {
public:
    void InitSystem() override;
    void UpdateCustom() override;
    float Interval() const override { return holder->UpdatePeriod; }

private:
    Required<StrategiesForCoroutineUpdateHolder> holder{this};
};

}   // namespace Systems
