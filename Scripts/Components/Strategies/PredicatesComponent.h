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

class PredicatesComponent final : public BaseComponent,
                                  public IBeforeSerializationComponent,
                                  public IAfterSerializationComponent {
public:
    static FieldTable Fields();
    bool IsReady(Entity* target, Entity* owner) const;   // all of them are; the first that isn't ends the test
    void Dispose() override { Predicates.clear(); }

    // The predicates as bytes, for when the component is packed and unpacked.
    void BeforeSync() override;
    void AfterSync() override;

    std::vector<PredicateBluePrint> Predicates;
    std::vector<std::uint8_t> savePredicates;
};

// One predicate as bytes.
class FastPredicateResolver {
public:
    void SavePredicate(const PredicateBluePrint& predicate);
    PredicateBluePrint GetPredicate() const;

private:
    std::vector<std::uint8_t> data;
};

}   // namespace Components
