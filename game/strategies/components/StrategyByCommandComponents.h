// Graphs that run whenever a window is shown.
#pragma once

#include "Scripts/Commands/UI.h"
#include "engine/assets/Assets.h"
#include "framework/core/Component.h"

namespace Strategies {
class BaseStrategy;
}

namespace Components {

template <class Command> class StrategyByCommandComponent : public BaseComponent {
public:
    static FieldTable Fields();
    void Init() override;
    void Execute(const Command& command);

    engine::AssetRef<Strategies::BaseStrategy> strategy;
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
