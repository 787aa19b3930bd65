// Row types on which the importers are tried out.
#pragma once

#include "game/developer/importer/Columns.h"

namespace Developer {

struct PlayerData {
    int ID = 0;
    std::string Name;
    int Level = 0;

    static FieldTable Fields();
    // Pairs a header text with the member that ReadGoogleSheets::ToObjects fills from the cells
    // below it, so renaming a column in the sheet needs the same change here.
    static auto Columns() {
        return std::tuple{Column{"ID", &PlayerData::ID}, Column{"Name", &PlayerData::Name},
                          Column{"Level", &PlayerData::Level}};
    }
};

struct BoxUpgrade {
    // TestGoogleWithCredential::TryParseData fills these by position from cells 0, 1 and 2, so
    // reordering the members would compile and swap the values.
    int Lv = 0, Box_HP = 0, Box_Gold = 0;

    static auto Columns() {
        return std::tuple{Column{"Lv", &BoxUpgrade::Lv}, Column{"Box_HP", &BoxUpgrade::Box_HP},
                          Column{"Box_Gold", &BoxUpgrade::Box_Gold}};
    }
};

struct EnergyUpgrade {
    int Lv = 0, EnergyRegen = 0, UpgradeCost = 0;

    static auto Columns() {
        return std::tuple{Column{"Lv", &EnergyUpgrade::Lv}, Column{"EnergyRegen", &EnergyUpgrade::EnergyRegen},
                          Column{"UpgradeCost", &EnergyUpgrade::UpgradeCost}};
    }
};

struct GameData {
    std::vector<PlayerData> playersData;
};

struct BoxUpgradesData {
    // TestFx gives this vector to its importer under the list name "boxUpgrades".
    std::vector<BoxUpgrade> boxUpgrades;
};

struct EnergyUpgradeData {
    std::vector<EnergyUpgrade> EnergyUpgrades;
};

struct SpreadsheetContent {
    static FieldTable Fields();
    std::vector<PlayerData> Players;
};

// Imported rows, kept as an asset.
class DataContainer final : public AssetOf<DataContainer> {
public:
    static constexpr std::string_view folder = "imported";
    static FieldTable Fields();
    const SpreadsheetContent& Content() const { return content; }

private:
    // Fields() can name this private member because it belongs to the class; other code gets a
    // const view through Content().
    SpreadsheetContent content;
};

}   // namespace Developer
