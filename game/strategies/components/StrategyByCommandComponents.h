// Graphs that run whenever a command arrives, such as the one that shows a window.
#pragma once

#include "Scripts/Commands/UI.h"
#include "engine/assets/Assets.h"
#include "framework/core/Component.h"

namespace Strategies {
class BaseStrategy;
}

namespace Components {

class BaseStrategyByCommandComponent : public BaseComponent {
public:
    static FieldTable Fields();
    void Init() override;

    engine::AssetRef<Strategies::BaseStrategy> strategy;

protected:
    void Run() const;
};

template <class Command> class StrategyByCommandComponent : public BaseStrategyByCommandComponent {
public:
    void Execute(const Command& command) {
        Value = command;
        Run();
    }

    Command Value;   // the last command received
};

/// [Strategy, UI] The strategy to run whenever the world receives a ShowUICommand.
class GlobalShowUICommandToStrategyComponent final : public StrategyByCommandComponent<ShowUICommand> {};

/// [Strategy, UI] The strategy to run whenever the owner receives a ShowUICommand.
class LocalShowUICommandToStrategyComponent final : public StrategyByCommandComponent<ShowUICommand> {
public:
    void Init() override;
};

}   // namespace Components
