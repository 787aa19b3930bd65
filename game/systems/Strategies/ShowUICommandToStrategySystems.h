#pragma once

#include "framework/core/commands/Commands.h"
#include "game/strategies/components/StrategyByCommandComponents.h"

namespace Systems {

/// [Strategy, UI] Runs the owner's strategy whenever any window of the world is asked to show.
class GlobalShowUICommandToStrategySystem final
    : public SystemOf<GlobalShowUICommandToStrategySystem, BaseSystem, IReactGlobalCommand<ShowUICommand>> {
public:
    static constexpr std::string_view RequiredAtContainer[] = {"GlobalShowUICommandToStrategyComponent"};

    void InitSystem() override;
    void CommandGlobalReact(const ShowUICommand& command) override;
};

/// [Strategy, UI] Runs the owner's strategy whenever the owner's own window is shown.
class LocalShowUICommandToStrategySystem final
    : public SystemOf<LocalShowUICommandToStrategySystem, BaseSystem, IReactCommand<ShowUICommand>> {
public:
    static constexpr std::string_view RequiredAtContainer[] = {"LocalShowUICommandToStrategyComponent"};

    void InitSystem() override;
    void CommandReact(const ShowUICommand& command) override;
};

}   // namespace Systems
