// Predicates on what the player can afford.
#include "Scripts/Components/Economy/CostComponents.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "game/strategies/predicates/WorldPredicate.h"

namespace Predicates {

struct PlayerHasEnoughEnergyValuePredicate final
    : WorldPredicate<PlayerHasEnoughEnergyValuePredicate,
                     [](const PlayerEnergyComponent& energy, int value) { return energy.Value() >= value; }> {};
struct PlayerHasEnoughGoldValuePredicate final
    : WorldPredicate<PlayerHasEnoughGoldValuePredicate,
                     [](const PlayerGoldComponent& gold, int value) { return gold.Value() >= value; }> {};

/// [Predicates, Player, Resources] Ready if the player can pay the target's EnergyCostComponent, or the target has
/// none.
struct PlayerHasEnoughEnergyPredicate final : PredicateOf<PlayerHasEnoughEnergyPredicate> {
    bool IsReady(Entity* target, Entity*) const override {
        const auto* const cost = target ? target->GetComponent<EnergyCostComponent>() : nullptr;
        const auto* const energy = EntityManager::GetSingleComponent<PlayerEnergyComponent>();
        return !cost || (energy && energy->Value() >= cost->Value());
    }
};

}   // namespace Predicates
