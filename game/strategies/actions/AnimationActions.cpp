// Actions that set animator parameters.
#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "foundation/Fields.h"
#include "framework/engine-binding/containers/BluePrints.h"
#include "framework/engine-binding/containers/Identifiers.h"
#include "game/strategies/Names.h"
#include "game/strategies/graph/Require.h"

namespace Strategies {

namespace {

// An ability has no view, so its owner plays the animation.
Entity& AnimatedEntity(Entity& entity) {
    // The tag alone decides. An entity without it receives the command itself, even if it has an
    // owner component.
    if (!entity.ContainsMask<AbilityTagComponent>()) return entity;
    return Require(ComponentOf<AbilityOwnerComponent>(entity).AbilityOwner.Get());
}

}   // namespace

// The command carries the parameter and the value together, so one node type serves both switching
// on and switching off.
struct SetAnimationBoolean final : ActionOf<SetAnimationBoolean> {
    static FieldTable Fields() {
        return foundation::TableOf<&SetAnimationBoolean::TriggerParameter, &SetAnimationBoolean::Value>();
    }
    void Action(Entity& entity) const override {
        AnimatedEntity(entity).Command(BoolAnimationCommand{TriggerParameter, Value});
    }

    foundation::Needed<AnimatorParameterIdentifier> TriggerParameter;
    // An unset Value switches the parameter off.
    bool Value = false;
};

struct SetAnimationTrigger final : ActionOf<SetAnimationTrigger> {
    static FieldTable Fields() { return foundation::TableOf<&SetAnimationTrigger::TriggerParameter>(); }
    // The node is const and keeps nothing between runs, so it can serve many entities.
    void Action(Entity& entity) const override {
        AnimatedEntity(entity).Command(TriggerAnimationCommand{TriggerParameter});
    }

    foundation::Needed<AnimatorParameterIdentifier> TriggerParameter;
};

}   // namespace Strategies
