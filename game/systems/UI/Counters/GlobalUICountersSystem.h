#pragma once

#include "Scripts/Commands/Economy.h"
#include "framework/core/System.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"

namespace Systems {

/// [UI, Counters, Global] Moves the amount that a widget shows when a coin lands or a price is paid. A world needs
/// exactly one: a second would apply every change again.
class GlobalUICountersSystem final
    : public SystemOf<GlobalUICountersSystem, BaseSystem, IReactGlobalCommand<UpdateVisualRewardCounterCommand>,
                      IReactCommand<AfterCommand<UpdateVisualRewardCounterCommand>>> {
public:
    void CommandGlobalReact(const UpdateVisualRewardCounterCommand& command) override;
    void CommandReact(const AfterCommand<UpdateVisualRewardCounterCommand>& command) override;
};

}   // namespace Systems
