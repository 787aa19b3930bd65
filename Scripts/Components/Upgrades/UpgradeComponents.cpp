/*
 * Serves upgrades and their prices. Init builds the catalogue of upgrade entities from the listed
 * containers, and the lookups by identifier then read that catalogue, so Init has to run before
 * them. Whether the player can pay is answered in two steps: the catalogue gives the upgrade's
 * entity, and the price holder on that entity gives the counters for the rank.
 */
#include "Scripts/Components/Upgrades/UpgradeComponents.h"

#include "foundation/Fields.h"
#include "foundation/Log.h"

namespace Components {

FieldTable UpgradeTagComponent::Fields() { return foundation::TableOf<&UpgradeTagComponent::UpgradeId>(); }

FieldTable UpgradeTargetIDComponent::Fields() { return foundation::TableOf<&UpgradeTargetIDComponent::targetId>(); }

const CostCountersContainer* UpgradeCostHolderComponent::TryGetCostForLevelStage(Rank rank) const {
    // The pointer leads into the map: adding prices for other ranks leaves it valid, but Clear and
    // Dispose end it.
    const auto found = prices.find(rank);
    return found == prices.end() ? nullptr : &found->second;
}

const ICostCounter* UpgradeCostHolderComponent::TryGetCostCounter(Rank rank, std::int32_t counterId) const {
    const CostCountersContainer* const price = TryGetCostForLevelStage(rank);
    return price ? price->Find(counterId) : nullptr;
}

FieldTable UpgradesGlobalHolderComponent::Fields() {
    return foundation::TableOf<&UpgradesGlobalHolderComponent::upgrades>();
}

void UpgradesGlobalHolderComponent::Init() {
    // A container without a tag component yields the identifier 0.
    const auto idOf = [](const EntityContainer& container) {
        const auto* const tag = container.GetComponent<UpgradeTagComponent>();
        return tag ? tag->UpgradeId.Id : 0;
    };
    catalogue.Fill(upgrades, idOf, *Owner);
}

bool UpgradesGlobalHolderComponent::IsPlayerHasEnoughResources(std::int32_t upgradeId, Rank rank) const {
    const Entity* const upgrade = TryGetUpgrade(upgradeId);
    if (!upgrade) {
        foundation::Log::Info("No upgrade with id " + std::to_string(upgradeId));
        return false;
    }
    const auto* const costs = upgrade->GetComponent<UpgradeCostHolderComponent>();
    // An unknown upgrade is refused above, but an upgrade without a price holder counts as
    // affordable, and so does a rank without a price, which is also logged.
    if (!costs) return true;
    if (const CostCountersContainer* const price = costs->TryGetCostForLevelStage(rank)) return price->CanPlayerPay();
    foundation::Log::Info("No cost for level " + std::to_string(rank.Level) + " and stage " +
                          std::to_string(rank.Stage));
    return true;
}

}   // namespace Components
