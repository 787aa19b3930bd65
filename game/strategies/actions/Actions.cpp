// Effects for designers. What shows is in the file of its feature.
#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "foundation/Fields.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/containers/BluePrints.h"
#include "game/strategies/components/StrategyComponents.h"
#include "game/strategies/graph/Require.h"

namespace Strategies {

namespace {

// An ability has no view of its own.
Entity& WhoIsSeen(Entity& entity) {
    if (!entity.ContainsMask<AbilityTagComponent>()) return entity;
    // Only one step is taken: the owner is not asked whether it is an ability too.
    return Require(ComponentOf<AbilityOwnerComponent>(entity).AbilityOwner.Get());
}

}   // namespace

struct SetAnimationBoolean final : ActionOf<SetAnimationBoolean> {
    static FieldTable Fields() {
        return foundation::TableOf<&SetAnimationBoolean::TriggerParameter, &SetAnimationBoolean::Value>();
    }
    // The target is looked up on each run, and the command goes to that entity; no animator is
    // touched here.
    void Action(Entity& entity) const override {
        WhoIsSeen(entity).Command(BoolAnimationCommand{TriggerParameter, Value});
    }

    foundation::Needed<AnimatorParameterIdentifier> TriggerParameter;
    bool Value = false;
};

// A trigger has no value to carry, so the parameter's identifier is the only field.
struct SetAnimationTrigger final : ActionOf<SetAnimationTrigger> {
    static FieldTable Fields() { return foundation::TableOf<&SetAnimationTrigger::TriggerParameter>(); }
    void Action(Entity& entity) const override { WhoIsSeen(entity).Command(TriggerAnimationCommand{TriggerParameter}); }

    foundation::Needed<AnimatorParameterIdentifier> TriggerParameter;
};

struct ExecuteStrategyByIDAction final : ActionOf<ExecuteStrategyByIDAction> {
    static FieldTable Fields() { return foundation::TableOf<&ExecuteStrategyByIDAction::StrategyIdentifier>(); }
    void Action(Entity& entity) const override {
        // Without a second argument, ExecuteStrategy runs the matching strategies on the
        // component's owner. An identifier that no row carries runs nothing and logs nothing; the
        // error below is for a missing component only.
        if (auto* const strategies = entity.GetComponent<StrategiesToIdentifierComponent>())
            return strategies->ExecuteStrategy(StrategyIdentifier);
        VOSKDebug::LogError("we dont have need component StrategiesToIdentifierComponent on " + entity.ID);
    }

    // The member hides the type of the same name inside this struct, so the type needs its
    // namespace.
    foundation::Needed<Runhost::StrategyIdentifier> StrategyIdentifier;
};

}   // namespace Strategies
