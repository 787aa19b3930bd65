#include "game/strategies/components/StrategyByCommandComponents.h"

#include "foundation/Fields.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "game/strategies/graph/Strategy.h"

namespace Components {

template <class Command> FieldTable StrategyByCommandComponent<Command>::Fields() {
    return foundation::TableOf<&StrategyByCommandComponent::strategy>();
}

template <class Command> void StrategyByCommandComponent<Command>::Init() {
    if (strategy) strategy->Init();
}

template <class Command> void StrategyByCommandComponent<Command>::Execute(const Command& command) {
    Value = command;
    if (strategy) strategy->Run(*Owner);
}

template class StrategyByCommandComponent<ShowUICommand>;

void LocalShowUICommandToStrategyComponent::Init() {
    if (!strategy) VOSKDebug::LogError(std::string(Owner->ContainerID()) + " doesnt have strategy");
    StrategyByCommandComponent::Init();
}

}   // namespace Components
