#pragma once

#include "framework/core/commands/Commands.h"
#include "game/strategies/components/StrategyByCommandComponents.h"

namespace Systems {

class GlobalShowUICommandToStrategySystem final
    : public SystemOf<GlobalShowUICommandToStrategySystem, BaseSystem, IReactGlobalCommand<ShowUICommand>> {
public:
    void InitSystem() override;
    void CommandGlobalReact(const ShowUICommand& command) override;
};

class LocalShowUICommandToStrategySystem final
    : public SystemOf<LocalShowUICommandToStrategySystem, BaseSystem, IReactCommand<ShowUICommand>> {
public:
    void InitSystem() override;
    void CommandReact(const ShowUICommand& command) override;
};

}   // namespace Systems
