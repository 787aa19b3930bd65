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
    Command Value;   // the last one
};

// Of any window of the world, or of the entity's own one.
class GlobalShowUICommandToStrategyComponent final : public StrategyByCommandComponent<ShowUICommand> {};
class LocalShowUICommandToStrategyComponent final : public StrategyByCommandComponent<ShowUICommand> {
public:
    void Init() override;
};

}   // namespace Components
