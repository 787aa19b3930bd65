/*
 * Prepares the graphs that an entity's components refer to, and runs some of them. Init passes
 * over empty references and has to come before a graph is run. The field tables name the members
 * that data can set, with their lower limits. Two components also run graphs here: one its whole
 * list, the other the rows under one identifier.
 */
#include "game/strategies/components/StrategyComponents.h"

#include "foundation/Fields.h"
#include "game/strategies/graph/Strategy.h"

namespace Components {

namespace {

void Prepare(engine::AssetRef<Strategies::BaseStrategy> strategy) {
    if (strategy) strategy->Init();
}

}   // namespace

FieldTable AIStrategyComponent::Fields() {
    return foundation::TableOf<&AIStrategyComponent::baseStrategy, &AIStrategyComponent::manualStart>();
}

FieldTable StrategyOnInitComponent::Fields() { return foundation::TableOf<&StrategyOnInitComponent::Strategy>(); }
void StrategyOnInitComponent::Init() { Prepare(Strategy); }

FieldTable MultipleStrategiesOnInitComponent::Fields() {
    return foundation::TableOf<&MultipleStrategiesOnInitComponent::Strategies>();
}
void MultipleStrategiesOnInitComponent::Init() {
    for (const auto& strategy : Strategies) Prepare(strategy);
}
void MultipleStrategiesOnInitComponent::Execute(Entity& entity) {
    for (const auto& strategy : Strategies) strategy->Run(entity);
}

FieldTable BaseStrategyHolderComponent::Fields() {
    return foundation::TableOf<&BaseStrategyHolderComponent::Strategy>();
}
// The reference is to the derived Strategy, so its plain pointer makes the reference to the base
// that Prepare takes.
void BaseStrategyHolderComponent::Init() { Prepare(Strategy.get()); }

FieldTable StrategiesForCoroutineUpdateHolder::Fields() {
    // A period of 0 is allowed; a negative one is not.
    return foundation::TableOf<&StrategiesForCoroutineUpdateHolder::Strategies,
                               foundation::AtLeast<&StrategiesForCoroutineUpdateHolder::UpdatePeriod, 0>>();
}

FieldTable StrategiesToIdentifierComponent::StrategyToIdentifier::Fields() {
    return foundation::TableOf<&StrategyToIdentifier::StrategyIdentifier, &StrategyToIdentifier::Strategy>();
}
FieldTable StrategiesToIdentifierComponent::Fields() {
    return foundation::TableOf<&StrategiesToIdentifierComponent::StrategiesToIdentifiers>();
}
void StrategiesToIdentifierComponent::Init() {
    for (const auto& row : StrategiesToIdentifiers) Prepare(row.Strategy);
}
void StrategiesToIdentifierComponent::ExecuteStrategy(std::int32_t id, Entity* entity) {
    // The scan does not stop at the first match: with rows under 1, 2 and 1, the id 1 runs the
    // first and the third, in list order.
    for (const auto& row : StrategiesToIdentifiers)
        if (row.StrategyIdentifier == id) row.Strategy->Run(entity ? *entity : *Owner);
}

FieldTable StateInfoComponent::Fields() {
    return foundation::TableOf<&StateInfoComponent::NeedInfo, &StateInfoComponent::NeedClean,
                               foundation::AtLeast<&StateInfoComponent::MaxCycles, 0>>();
}

}   // namespace Components
