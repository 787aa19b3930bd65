/*
 * Prepares a graph when the component is initialised and runs it on the owner for each command;
 * without a graph both steps do nothing.
 */
#include "game/strategies/components/StrategyByCommandComponents.h"

#include "foundation/Fields.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "game/strategies/graph/Strategy.h"

namespace Components {

FieldTable BaseStrategyByCommandComponent::Fields() {
    return foundation::TableOf<&BaseStrategyByCommandComponent::strategy>();
}

void BaseStrategyByCommandComponent::Init() {
    if (strategy) strategy->Init();
}

void BaseStrategyByCommandComponent::Run() const {
    if (strategy) strategy->Run(*Owner);
}

void LocalShowUICommandToStrategyComponent::Init() {
    // A missing strategy is reported but not fatal, as the base skips null.
    if (!strategy) VOSKDebug::LogError(std::string(Owner->ContainerID()) + " doesnt have strategy");
    StrategyByCommandComponent::Init();
}

}   // namespace Components
