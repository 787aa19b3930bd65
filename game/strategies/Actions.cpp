// Effects for designers. What shows is in the file of its feature.
#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "Scripts/Components/Strategies/StrategyComponents.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/BluePrints.h"
#include "game/strategies/Given.h"

namespace Strategies {

using foundation::Field;
using foundation::FieldRow;

namespace {

// An ability has no view of its own.
Entity& WhoIsSeen(Entity& entity) {
    // An entity without the ability tag is returned as it is. For an ability the owner is returned
    // instead, so the animation command reaches the entity that has the view.
    if (!entity.ContainsMask<AbilityTagComponent>()) return entity;
    return Given(ComponentOf<AbilityOwnerComponent>(entity).AbilityOwner.Get());
}

}   // namespace

struct SetAnimationBoolean final : ActionOf<SetAnimationBoolean> {
    static FieldTable Fields() {
        // The rows are static so that the table handed back can refer to them after the call ends.
        static constexpr FieldRow rows[] = {Field<&SetAnimationBoolean::TriggerParameter>(),
                                            Field<&SetAnimationBoolean::Value>()};
        return rows;
    }
    void Action(Entity& entity) const override {
        WhoIsSeen(entity).Command(BoolAnimationCommand{TriggerParameter, Value});
    }

    foundation::Needed<AnimatorParameterIdentifier> TriggerParameter;
    // Left unset, the action switches the parameter off.
    bool Value = false;
};

struct SetAnimationTrigger final : ActionOf<SetAnimationTrigger> {
    static FieldTable Fields() {
        static constexpr FieldRow rows[] = {Field<&SetAnimationTrigger::TriggerParameter>()};
        return rows;
    }
    // Like SetAnimationBoolean, this turns to the owner of an ability, but the command names only
    // the parameter and carries no value.
    void Action(Entity& entity) const override { WhoIsSeen(entity).Command(TriggerAnimationCommand{TriggerParameter}); }

    foundation::Needed<AnimatorParameterIdentifier> TriggerParameter;
};

struct ExecuteStrategyByIDAction final : ActionOf<ExecuteStrategyByIDAction> {
    static FieldTable Fields() {
        static constexpr FieldRow rows[] = {Field<&ExecuteStrategyByIDAction::StrategyIdentifier>()};
        return rows;
    }
    void Action(Entity& entity) const override {
        // Looks on the entity itself and not on its owner, so an ability runs a strategy of its
        // own where the animation actions would turn to the owner.
        if (auto* const strategies = entity.GetComponent<StrategiesToIdentifierComponent>())
            return strategies->ExecuteStrategy(StrategyIdentifier);
        // A missing component is logged, and the action ends without an exception.
        VOSKDebug::LogError("we dont have need component StrategiesToIdentifierComponent on " + entity.ID);
    }

    foundation::Needed<Runhost::StrategyIdentifier> StrategyIdentifier;
};

}   // namespace Strategies
