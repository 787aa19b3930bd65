// Not, any of and all of, and the predicate that is never ready.
#include "foundation/Fields.h"
#include "framework/engine-binding/containers/BluePrints.h"
#include "game/strategies/Names.h"

#include <algorithm>
#include <vector>

namespace Predicates {

// Negates the whole answer of the inner predicate, including what it says when data is missing.
// HasComponentPredicate, for instance, is ready without a target, so its negation is then not
// ready.
struct IsFalsePredicate final : PredicateOf<IsFalsePredicate> {
    static FieldTable Fields() { return foundation::TableOf<&IsFalsePredicate::predicate>(); }
    bool IsReady(Entity* target, Entity* owner) const override { return !predicate->IsReady(target, owner); }
    foundation::Needed<PredicateBluePrint> predicate;
};

// One ready entry is enough, and each entry is asked about the same target and owner. With an
// empty list nothing can be ready, so the result is false.
struct AnyOfPredicate final : PredicateOf<AnyOfPredicate> {
    static FieldTable Fields() { return foundation::TableOf<&AnyOfPredicate::predicates>(); }
    bool IsReady(Entity* target, Entity* owner) const override {
        return std::ranges::any_of(predicates,
                                   [&](const auto& predicate) { return predicate->IsReady(target, owner); });
    }
    std::vector<PredicateBluePrint> predicates;
};

// Leaves the test of the list to AreAllReady, with target and owner passed on unchanged.
struct AllOfPredicate final : PredicateOf<AllOfPredicate> {
    static FieldTable Fields() { return foundation::TableOf<&AllOfPredicate::predicates>(); }
    bool IsReady(Entity* target, Entity* owner) const override { return AreAllReady(predicates, target, owner); }
    std::vector<PredicateBluePrint> predicates;
};

/// [Predicates, Quests] Never ready: for quests that only a command starts.
struct QuestManualStartPredicate final : PredicateOf<QuestManualStartPredicate> {
    bool IsReady(Entity*, Entity*) const override { return false; }
};

}   // namespace Predicates
