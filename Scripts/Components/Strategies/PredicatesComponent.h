// Conditions that designers set:
//
//     {"type": "PredicatesComponent", "values": {"Predicates": [
//         "IsAbilityNotInProgressPredicate", {"type": "PlayerHasEnoughGoldValuePredicate", "values": {"value": 50}}]}}
#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/containers/BluePrints.h"

#include <cstdint>
#include <vector>

namespace Components {

/// [Predicates] Conditions that must all be ready. Abilities, buttons and quests test them before they act.
class PredicatesComponent final : public BaseComponent,
                                  public IBeforeSerializationComponent,
                                  public IAfterSerializationComponent {
public:
    static FieldTable Fields();
    bool IsReady(Entity* target, Entity* owner) const;   // stops at the first predicate that is not ready

    // Encode the predicates into savePredicates before packing, and decode them after unpacking.
    void BeforeSync() override;
    void AfterSync() override;

    std::vector<PredicateBluePrint> Predicates;   // designer data, so it is kept when the component is removed
    std::vector<std::uint8_t> savePredicates;
};

// Keeps one predicate in encoded form.
class FastPredicateResolver {
public:
    void SavePredicate(const PredicateBluePrint& predicate);
    PredicateBluePrint GetPredicate() const;

private:
    std::vector<std::uint8_t> data;
};

}   // namespace Components
