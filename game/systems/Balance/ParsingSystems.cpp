/*
 * Defines the columns of each sheet and where its records go. ReadRow takes the cells of one row,
 * and Apply then gets the valid records together, to fill the parser's own table, a single
 * component found through the EntityManager, or both.
 */
#include "game/systems/Balance/ParsingSystems.h"

#include "Scripts/Components/Economy/CostComponents.h"
#include "Scripts/Components/Economy/PurchaseComponents.h"
#include "Scripts/Components/Locations/LocationInfoComponent.h"
#include "framework/core/EntityManager.h"

namespace Systems {

namespace {

template <class Target, class Data> void SetupSingle(const Data& data) {
    // A target that doesn't exist is skipped without a report.
    if (Target* const target = EntityManager::GetSingleComponent<Target>()) target->Setup(data);
}

}   // namespace

BlocksUpgradeData BlocksUpgradeDataParsingSystem::ReadRow(SheetRow& row) const {
    // Braces evaluate their initialisers from left to right, so the order of the fields here is
    // the order of the columns.
    return {.Level = row.LevelOrStage(), .Hp = row.IntAmount(), .Cost = row.IntAmount()};
}

void BlocksUpgradeDataParsingSystem::Apply(const std::vector<BlocksUpgradeData>& records) {
    table->Setup(records);
    const auto* const purchases = EntityManager::GetSingleComponent<PurchaseGlobalHolderComponent>();
    const Entity* const purchase = purchases ? purchases->TryGetPurchase(Identifiers::AddTowerBlock) : nullptr;
    auto* const price = purchase ? purchase->GetComponent<GoldCostComponent>() : nullptr;
    const BlocksUpgradeData* const newBlock = table->TryGetBlocksUpgradeData(0);
    // With a level 0 row of 0, 100, 50 a new block costs 50. Without such a row, or without the
    // purchase or its cost component, the price stays as it was.
    if (price && newBlock) price->SetValue(newBlock->Cost);
}

EnemyStatsRow EnemyStatsParsingSystem::ReadRow(SheetRow& row) const {
    return {.Location = row.Int(),
            .Stage = row.LevelOrStage(),
            .Stats = {.EnemyType = {{row.Name()}},
                      .SpawnChance = row.FloatAmount(),
                      .MoveSpeed = row.FloatAmount(),
                      .Health = row.FloatAmount(),
                      .Damage = row.FloatAmount()}};
}

void EnemyStatsParsingSystem::Apply(const std::vector<EnemyStatsRow>& records) {
    LocationEnemyStatsData stats;
    // Rows of the same location and stage collect in one list, in the sheet's order, so a stage
    // can have several enemies.
    for (const EnemyStatsRow& row : records) stats.At(row.Location, row.Stage).push_back(row.Stats);
    table->Setup(stats);
    SetupSingle<LocationInfoComponent>(stats);
}

EnergyUpgradeDataContainer EnergyUpgradeParsingSystem::ReadRow(SheetRow& row) const {
    // A row of 1.5, 0.5, 100, 20 gives the values 1.5, 0.5 and 100 and a multiplier of 1.2, as the
    // last column is a percentage.
    return {.RegenerationBaseValue = row.FloatAmount(),
            .RegenerationUpgradeValue = row.FloatAmount(),
            .UpgradeBaseCost = row.IntAmount(),
            .UpgradeCostUpgradeMultiplier = row.GrowthFactor()};
}

void EnergyUpgradeParsingSystem::Apply(const std::vector<EnergyUpgradeDataContainer>& records) {
    // Safe on back() because Apply is called only with at least one record.
    SetupSingle<EnergyUpgradeComponent>(records.back());
}

FortressesData FortressDataParsingSystem::ReadRow(SheetRow& row) const {
    // Location and order may be negative, but negative health spoils the row.
    return {.Location = row.Int(), .Order = row.Int(), .Hp = row.IntAmount()};
}

LocationSpawnContainer SpawnDataParsingSystem::ReadRow(SheetRow& row) const {
    return {.Location = row.Int(), .Stage = row.LevelOrStage(), .SpawnInterval = row.FloatAmount()};
}

void SpawnDataParsingSystem::Apply(const std::vector<LocationSpawnContainer>& records) {
    const LocationSpawnData intervals = MakeStageTable(records);
    table->Setup(intervals);
    SetupSingle<LocationInfoComponent>(intervals);
}

WeaponLevelDataContainer WeaponUpgradeParsingSystem::ReadRow(SheetRow& row) const {
    // The braces take the first three columns, so the damage must be the fourth and the price the
    // fifth.
    WeaponLevelDataContainer stage{
        .WeaponId = {{row.Name()}}, .Level = row.LevelOrStage(), .LevelStage = row.LevelOrStage()};
    stage.Damage = row.FloatAmount();
    stage.UpgradeCost = row.IntAmount();
    return stage;
}

void WeaponUpgradeParsingSystem::Apply(const std::vector<WeaponLevelDataContainer>& records) {
    SetupSingle<WeaponUpgradeComponent>(records);
}

}   // namespace Systems
