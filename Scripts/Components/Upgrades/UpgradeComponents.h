// An upgrade is an entity, made at start-up: it has an identifier, a price for each level and stage of what it
// improves, and a system that takes the step.
#pragma once

#include "Scripts/Components/Economy/CostCountersContainer.h"
#include "Scripts/Components/Economy/EntityCatalogue.h"
#include "Scripts/Components/Upgrades/LevelComponents.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <map>

namespace Components {

/// [Upgrade, Tag] On an upgrade, its name; on a block's button, the upgrade that it asks for.
class UpgradeTagComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    UpgradeIdentifier UpgradeId;
};

/// [Upgrade, Weapon] Names the kind of weapon that an upgrade improves, and so its rows in the weapon table.
class UpgradeTargetIDComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::int32_t TargetID() const { return targetId; }

private:
    IdentifierContainer targetId;
};

/// [Upgrade, Holder] The price of the step from each level and stage. The upgrade's system fills it from its table.
class UpgradeCostHolderComponent final : public BaseComponent {
public:
    void AddCostCounter(Rank rank, CostCountersContainer::CostRef cost) { prices[rank].Add(std::move(cost)); }
    const CostCountersContainer* TryGetCostForLevelStage(Rank rank) const;            // or null
    const ICostCounter* TryGetCostCounter(Rank rank, std::int32_t counterId) const;   // or null
    void Clear() { prices.clear(); }
    void Dispose() override { Clear(); }

private:
    std::map<Rank, CostCountersContainer> prices;
};

/// [Upgrade, Holder] Makes the game's upgrades from their containers, and finds them by identifier.
class UpgradesGlobalHolderComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    void Init() override;
    const std::vector<EntityCatalogue::Entry>& Upgrades() const { return catalogue.Entries(); }
    Entity* TryGetUpgrade(std::int32_t upgradeId) const { return catalogue.Find(upgradeId); }
    bool IsPlayerHasEnoughResources(std::int32_t upgradeId, Rank rank) const;   // true for a step without a price

private:
    std::vector<AssetRef<EntityContainer>> upgrades;
    EntityCatalogue catalogue;
};

}   // namespace Components
