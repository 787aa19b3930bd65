// Predicates on what the player can afford.
#include "Scripts/Components/Economy/CostComponents.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Economy/PurchaseComponents.h"
#include "game/strategies/predicates/WorldPredicate.h"

namespace Predicates {

struct PlayerHasEnoughEnergyValuePredicate final
    : WorldPredicate<PlayerHasEnoughEnergyValuePredicate,
                     [](const PlayerEnergyComponent& energy, int value) { return energy.Value() >= value; }> {};
struct PlayerHasEnoughGoldValuePredicate final
    : WorldPredicate<PlayerHasEnoughGoldValuePredicate,
                     [](const PlayerGoldComponent& gold, int value) { return gold.Value() >= value; }> {};

namespace {

// Whether the player's Counter covers the cost. What has no cost is free.
template <class Counter, class Cost> bool CanPay(const Cost* cost) {
    const auto* const held = EntityManager::GetSingleComponent<Counter>();
    return !cost || (held && held->Value() >= cost->Value());
}

}   // namespace

/// [Predicates, Player, Resources] Ready if the player can pay the target's EnergyCostComponent, or the target has
/// none.
struct PlayerHasEnoughEnergyPredicate final : PredicateOf<PlayerHasEnoughEnergyPredicate> {
    bool IsReady(Entity* target, Entity*) const override {
        return CanPay<PlayerEnergyComponent>(target ? target->GetComponent<EnergyCostComponent>() : nullptr);
    }
};

// The tutorial's steps name what they teach and not its price, so they follow a change of the balance.

struct PlayerHasEnergyForAbilityPredicate final : PredicateOf<PlayerHasEnergyForAbilityPredicate> {
    static FieldTable Fields() { return foundation::TableOf<&PlayerHasEnergyForAbilityPredicate::ability>(); }
    bool IsReady(Entity*, Entity*) const override {
        return CanPay<PlayerEnergyComponent>(ability->GetComponent<EnergyCostComponent>());
    }
    foundation::Needed<AssetRef<EntityContainer>> ability;
};

struct PlayerHasGoldForPurchasePredicate final : PredicateOf<PlayerHasGoldForPurchasePredicate> {
    static FieldTable Fields() { return foundation::TableOf<&PlayerHasGoldForPurchasePredicate::purchase>(); }
    bool IsReady(Entity*, Entity*) const override {
        const auto* const purchases = EntityManager::GetSingleComponent<PurchaseGlobalHolderComponent>();
        const Entity* const offer = purchases ? purchases->TryGetPurchase(purchase) : nullptr;
        return offer && CanPay<PlayerGoldComponent>(offer->GetComponent<GoldCostComponent>());
    }
    foundation::Needed<PurchaseIdentifier> purchase;
};

}   // namespace Predicates
