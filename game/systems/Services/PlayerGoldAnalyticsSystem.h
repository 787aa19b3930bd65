#pragma once

#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/counters/CounterCommands.h"

namespace Systems {

// Sums up the gold earned and spent in the current minute. It must be on the entity that holds the gold counters.
class PlayerGoldAnalyticsSystem final
    : public SystemOf<PlayerGoldAnalyticsSystem, BaseSystem, IReactCommand<DiffCounterCommand<int>>,
                      IReactGlobalCommand<PlayerWasLoadedCommand>> {
public:
    void InitSystem() override { FindTotals(); }
    void CommandGlobalReact(const PlayerWasLoadedCommand&) override { FindTotals(); }
    void CommandReact(const DiffCounterCommand<int>& command) override;

private:
    void FindTotals();

    Ref<AnalyticsGlobalParametersComponent> totals;   // null at first: their entity is made after the player's
};

}   // namespace Systems
