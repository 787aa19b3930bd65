// The six balance sheets. Each ReadRow names the columns of its sheet, from left to right.
#pragma once

#include "Scripts/Components/Balance/SheetDataComponents.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Upgrades/BlocksUpgradeDataComponent.h"
#include "Scripts/Components/Upgrades/WeaponUpgradeComponent.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "game/systems/Balance/BaseParsingSystem.h"

namespace Systems {

/// [Database, Tower] Reads the health and price of each block level, and prices a new block by level 0.
class BlocksUpgradeDataParsingSystem final
    : public SystemOf<BlocksUpgradeDataParsingSystem, ParsingSystemOf<BlocksUpgradeData>> {
    std::int32_t ParsingId() const override { return Identifiers::BlocksUpgradeData; }
    BlocksUpgradeData ReadRow(SheetRow& row) const override;
    void Apply(const std::vector<BlocksUpgradeData>& records) override;

    Required<BlocksUpgradeDataComponent> table{this};
};

struct EnemyStatsRow {
    int Location = 0, Stage = 0;
    EnemyStatsData Stats;
};

/// [Database, Enemy, Stats] Reads which enemies come in each stage of each location, and how strong they are.
class EnemyStatsParsingSystem final : public SystemOf<EnemyStatsParsingSystem, ParsingSystemOf<EnemyStatsRow>> {
    std::int32_t ParsingId() const override { return Identifiers::EnemyStats; }
    EnemyStatsRow ReadRow(SheetRow& row) const override;
    void Apply(const std::vector<EnemyStatsRow>& records) override;

    Required<LocationEnemyStatsDataComponent> table{this};
};

/// [Database, Resources] Reads how the rate and the price of energy grow with its level. The last valid row counts.
class EnergyUpgradeParsingSystem final
    : public SystemOf<EnergyUpgradeParsingSystem, ParsingSystemOf<EnergyUpgradeDataContainer>> {
    std::int32_t ParsingId() const override { return Identifiers::EnergyUpgrade; }
    EnergyUpgradeDataContainer ReadRow(SheetRow& row) const override;
    void Apply(const std::vector<EnergyUpgradeDataContainer>& records) override;
};

/// [Database, Fortress] Reads the health of each fortress of each location.
class FortressDataParsingSystem final : public SystemOf<FortressDataParsingSystem, ParsingSystemOf<FortressesData>> {
    std::int32_t ParsingId() const override { return Identifiers::FortressData; }
    FortressesData ReadRow(SheetRow& row) const override;
    void Apply(const std::vector<FortressesData>& records) override { table->Data = records; }

    Required<FortressSheetDataComponent> table{this};
};

/// [Database, Spawn] Reads the seconds between two enemies in each stage of each location.
class SpawnDataParsingSystem final : public SystemOf<SpawnDataParsingSystem, ParsingSystemOf<LocationSpawnContainer>> {
    std::int32_t ParsingId() const override { return Identifiers::SpawnData; }
    LocationSpawnContainer ReadRow(SheetRow& row) const override;
    void Apply(const std::vector<LocationSpawnContainer>& records) override;

    Required<SpawnDataComponent> table{this};
};

/// [Database, Weapon] Reads the damage of each weapon at each level and stage, and the price of the next step.
class WeaponUpgradeParsingSystem final
    : public SystemOf<WeaponUpgradeParsingSystem, ParsingSystemOf<WeaponLevelDataContainer>> {
    std::int32_t ParsingId() const override { return Identifiers::WeaponUpgrade; }
    WeaponLevelDataContainer ReadRow(SheetRow& row) const override;
    void Apply(const std::vector<WeaponLevelDataContainer>& records) override;
};

}   // namespace Systems
