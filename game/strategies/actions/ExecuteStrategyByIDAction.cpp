/*
 * Lets a graph start other graphs on the same entity by identifier, handing the lookup to the
 * entity's StrategiesToIdentifierComponent and logging an error if there is none.
 */
#include "foundation/Fields.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/containers/BluePrints.h"
#include "game/strategies/Names.h"
#include "game/strategies/components/StrategyComponents.h"

namespace Strategies {

/// [Action, Strategy] Runs the strategies that the entity's StrategiesToIdentifierComponent lists under an identifier.
struct ExecuteStrategyByIDAction final : ActionOf<ExecuteStrategyByIDAction> {
    static FieldTable Fields() { return foundation::TableOf<&ExecuteStrategyByIDAction::StrategyIdentifier>(); }
    void Action(Entity& entity) const override {
        // The return skips the error below. Each matching row runs, and no match is silent.
        if (auto* const strategies = entity.GetComponent<StrategiesToIdentifierComponent>())
            return strategies->ExecuteStrategy(StrategyIdentifier);
        VOSKDebug::LogError("we dont have need component StrategiesToIdentifierComponent on " + entity.ID);
    }

    foundation::Needed<Runhost::StrategyIdentifier> StrategyIdentifier;
};

}   // namespace Strategies
