/*
 * Builds a folder of game data whose numbers the tests fix, on the first call of
 * AssetsWithTestBalance, and hands out the same path from then on. The constructor swaps the
 * sheets for the tests' own, then takes the table row by row: it reads the container's file, finds
 * the named entry, sets one value in it and writes the file back. Rows for the same container
 * build on each other through that file. A row whose type the container lacks ends in an
 * exception.
 */
#include "tests/game/TestBalance.h"

#include "foundation/Fields.h"
#include "tests/game/CopyOfAssets.h"

#include <stdexcept>

using foundation::Json;

namespace {

// The field is a path below the entry's values, so "RewardDrops/0/Amount" reaches into the first
// element of a list. The last member is parsed as JSON, so a text in it needs quotes of its own.
struct TestValue {
    const char *container, *type, *field, *json;
};

constexpr TestValue testValues[]{
    {"Game/GameLogic", "LocationInfoComponent", "LocationLinks",
     R"([{"LocationConfig": "Greece"}, {"LocationConfig": "Scandinavia"}, {"LocationConfig": "Egypt"},
         {"LocationConfig": "Jungle"}])"},
    {"Game/GameLogic", "EnergyRewardBonusComponent", "regenerationMultiplier", "45"},
    {"Tower/TowerBlock", "AvailableWeaponsHolderComponent", "weapons", R"(["LaserGun", "PlasmaGun", "Saw"])"},
    {"Tower/HeroContainer", "HealthComponent", "baseValue", "300"},
    {"Weapons/HeroWeaponPreset", "DamageComponent", "value", "10"},
    {"Weapons/HeroWeaponPreset", "AttackRangeComponent", "value", "8"},
    {"Weapons/Saw", "AttackRangeComponent", "value", "2.6"},
    {"Weapons/PlasmaGun", "AttackRangeComponent", "value", "6"},
    {"Weapons/LaserGun", "AttackRangeComponent", "value", "8"},
    {"Abilities/GrenadeAbility", "DamageComponent", "value", "50"},
    {"Abilities/GrenadeAbility", "EnergyCostComponent", "value", "4"},
    {"Abilities/SawUltimateAttackAbility", "EnergyCostComponent", "value", "6"},
    {"Abilities/PlasmaUltimateAttackAbility", "EnergyCostComponent", "value", "10"},
    {"Abilities/LaserUltimateAttackAbility", "EnergyCostComponent", "value", "12"},
    {"UI/Lobby/GoldRewardedButtonWidget", "MinimalGoldRewardComponent", "value", "500"},
    {"UI/Lobby/GoldRewardedButtonWidget", "CooldownComponent", "value", "600"},
    {"Enemies/FlyerContainer", "AttackRangeComponent", "value", "5"},
    {"Enemies/FlyerContainer", "CooldownComponent", "value", "2.5"},
    {"Enemies/MeduzaContainer", "AttackRangeComponent", "value", "5"},
    {"Enemies/MeduzaContainer", "CooldownComponent", "value", "2.5"},
    {"Enemies/SatyrContainer", "ResourceDropRewardComponent", "RewardDrops/0/Amount", "3"},
    {"Fortresses/GreeceFortress1", "ResourceDropRewardComponent", "RewardDrops/0/Amount", "2"},
    {"Fortresses/GreeceFortress1", "DropResourceByDamageReceivedSystem", "damageToDropResource", "25"},
};

// The container's own entry of a component or system, in the form that takes values.
Json& EntryOf(Json& container, const TestValue& value) {
    for (const char* const list : {"components", "systems"}) {
        if (!container.contains(list)) continue;
        for (Json& entry : container[list]) {
            // An entry may be no more than the name of its type. It becomes an object in place,
            // through the reference, so that values can be attached to it.
            if (entry == value.type) entry = {{"type", value.type}};
            if (entry.is_object() && entry["type"] == value.type) return entry;
        }
    }
    // Without this, a misspelt or removed type would leave the game's own number in force, and
    // tests would fail far from the cause.
    throw std::runtime_error(std::string("TestBalance.cpp: ") + value.container + " has no " + value.type);
}

struct TestBalance : CopyOfAssets {
    TestBalance() {
        // The old sheets have to go first: copy without options refuses to overwrite a file, and
        // extra sheets would otherwise stay.
        std::filesystem::remove_all(path / "sheets");
        std::filesystem::copy(SOURCE_FOLDER "/tests/game/sheets", path / "sheets");
        for (const TestValue& value : testValues) {
            const std::string file = std::string("containers/") + value.container + ".json";
            // Read anew for each row, because an earlier row may have changed the same file:
            // HeroWeaponPreset gets its damage first and its range from the next row.
            Json container = foundation::ReadJsonFile(path / file, foundation::Where(file));
            EntryOf(container, value)[Json::json_pointer("/values/" + std::string(value.field))] =
                Json::parse(value.json);
            Write(file, container.dump());
        }
    }
};

}   // namespace

const std::filesystem::path& AssetsWithTestBalance() {
    // A local static is built once, even when several threads call. If the constructor throws, the
    // next call tries again.
    static const TestBalance assets;
    return assets.path;
}
