#pragma once

#include "framework/core/Injected.h"
#include "framework/engine-binding/CustomUpdates.h"
#include "framework/engine-binding/Names.h"
#include "game/strategies/components/StrategyComponents.h"

namespace Systems {

// Runs its entity's graphs again and again, for the first time one period after it went live.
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
