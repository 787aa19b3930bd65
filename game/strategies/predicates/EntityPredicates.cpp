// Predicates on the components of the target entity.
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "foundation/Fields.h"
#include "framework/core/components/TimersHolderComponent.h"
#include "framework/engine-binding/containers/BluePrints.h"
#include "framework/engine-binding/containers/Identifiers.h"
#include "game/strategies/Names.h"
#include "game/strategies/graph/Filters.h"

namespace Predicates {

/// [Predicates] Ready if the target has, or lacks, a component type. Also ready if there is no target or no type is
/// set.
struct HasComponentPredicate final : PredicateOf<HasComponentPredicate> {
    enum class Contains { Contain, NotContain };

    static FieldTable Fields();
    bool IsReady(Entity* target, Entity*) const override {
        return !target || Index == 0 || target->ContainsMask(Index) == (entityShouldContain == Contains::Contain);
    }
    Contains entityShouldContain = Contains::Contain;
    Strategies::ComponentMask Index;
};

/// [Predicates, Timers] Ready if the target runs the named timer, or has no TimersHolderComponent at all.
struct IsHaveTimerPredicate final : PredicateOf<IsHaveTimerPredicate> {
    static FieldTable Fields() { return foundation::TableOf<&IsHaveTimerPredicate::TimerIndex>(); }
    bool IsReady(Entity* target, Entity*) const override {
        const auto* const timers = target ? target->GetComponent<TimersHolderComponent>() : nullptr;
        return !timers || timers->IsContainsTimer(TimerIndex);
    }
    foundation::Needed<TimerIdentifier> TimerIndex;
};

/// [Predicates, Abilities] Keeps an ability from starting again while it has AbilityInProgressTagComponent.
struct IsAbilityNotInProgressPredicate final : PredicateOf<IsAbilityNotInProgressPredicate> {
    bool IsReady(Entity* target, Entity*) const override {
        return !target || !target->ContainsMask<AbilityInProgressTagComponent>();
    }
};

}   // namespace Predicates

template <> struct foundation::EnumNames<Predicates::HasComponentPredicate::Contains> {
    using enum Predicates::HasComponentPredicate::Contains;
    static constexpr std::pair<std::string_view, Predicates::HasComponentPredicate::Contains> names[] = {
        {"Contain", Contain}, {"NotContain", NotContain}};
};

foundation::FieldTable Predicates::HasComponentPredicate::Fields() {
    return foundation::TableOf<&HasComponentPredicate::entityShouldContain, &HasComponentPredicate::Index>();
}
