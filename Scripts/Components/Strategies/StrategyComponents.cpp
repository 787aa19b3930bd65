/*
 * Connects components that hold strategies to the strategies themselves. Each Fields method names
 * the members that data can fill, and each Init passes the component's strategies through Prepare.
 * MultipleStrategiesOnInitComponent and StrategiesToIdentifierComponent can also run theirs on an
 * entity, the first all of them in order, the second those chosen by identifier.
 */
#include "Scripts/Components/Strategies/StrategyComponents.h"

#include "game/strategies/Strategy.h"

namespace Components {

using foundation::Field;
using foundation::FieldRow;

namespace {

// An empty reference is skipped, so a component without a strategy still gets through its Init.
void Prepare(engine::AssetRef<Strategies::BaseStrategy> strategy) {
    if (strategy) strategy->Init();
}

}   // namespace

FieldTable AIStrategyComponent::Fields() {
    // The rows are static, so they outlive the call that hands them out.
    static constexpr FieldRow rows[] = {Field<&AIStrategyComponent::baseStrategy>(),
                                        Field<&AIStrategyComponent::manualStart>()};
    return rows;
}

FieldTable StrategyOnInitComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&StrategyOnInitComponent::Strategy>()};
    return rows;
}
void StrategyOnInitComponent::Init() { Prepare(Strategy); }

FieldTable MultipleStrategiesOnInitComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&MultipleStrategiesOnInitComponent::Strategies>()};
    return rows;
}
void MultipleStrategiesOnInitComponent::Init() {
    for (const auto& strategy : Strategies) Prepare(strategy);
}
void MultipleStrategiesOnInitComponent::Execute(Entity& entity) {
    // All strategies get the same entity, so a later one sees what the earlier ones changed on it.
    for (const auto& strategy : Strategies) strategy->Run(entity);
}

FieldTable BaseStrategyHolderComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&BaseStrategyHolderComponent::Strategy>()};
    return rows;
}
void BaseStrategyHolderComponent::Init() { Prepare(Strategy.get()); }

FieldTable StrategiesForCoroutineUpdateHolder::Fields() {
    static constexpr FieldRow rows[] = {Field<&StrategiesForCoroutineUpdateHolder::Strategies>(),
                                        Field<&StrategiesForCoroutineUpdateHolder::UpdatePeriod>()};
    return rows;
}

FieldTable StrategiesToIdentifierComponent::StrategyToIdentifier::Fields() {
    static constexpr FieldRow rows[] = {Field<&StrategyToIdentifier::StrategyIdentifier>(),
                                        Field<&StrategyToIdentifier::Strategy>()};
    return rows;
}
FieldTable StrategiesToIdentifierComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&StrategiesToIdentifierComponent::StrategiesToIdentifiers>()};
    return rows;
}
void StrategiesToIdentifierComponent::Init() {
    for (const auto& row : StrategiesToIdentifiers) Prepare(row.Strategy);
}
// The search does not stop at a match: with rows 5, 7, 5, the id 5 runs the first and the third.
// An id that no row has does nothing, and a null entity stands for the component's owner.
void StrategiesToIdentifierComponent::ExecuteStrategy(std::int32_t id, Entity* entity) {
    for (const auto& row : StrategiesToIdentifiers)
        if (row.StrategyIdentifier == id) row.Strategy->Run(entity ? *entity : *Owner);
}

FieldTable StateInfoComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&StateInfoComponent::NeedInfo>(), Field<&StateInfoComponent::NeedClean>(),
                                        Field<&StateInfoComponent::MaxCycles>()};
    return rows;
}

}   // namespace Components
