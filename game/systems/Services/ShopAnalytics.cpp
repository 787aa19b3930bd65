#include "game/systems/Services/ShopAnalytics.h"

#include "framework/engine-binding/containers/Identifiers.h"
#include "game/systems/Economy/TowerGoods.h"
#include "game/systems/Services/BattleAnalytics.h"

namespace Systems {

namespace {

constexpr const char* tab = "battle";

AnalyticsEventCommand::Value WeaponName(std::int32_t weaponId) {
    const std::string name = NameOfIdentifier(weaponId);
    if (name.empty()) return nullptr;
    return name;
}

}   // namespace

AnalyticsEventCommand AddBoxEvent() {
    return {
        "add_box",
        {{"tab_name", tab}, {"box_number", BlocksInTower()}, {"tower_hp", TowerHp()}, {"energy_level", EnergyLevel()}}};
}

AnalyticsEventCommand AddWeaponEvent(const Entity& block, std::int32_t weaponId, int price) {
    return {"add_weapon",
            {{"tab_name", tab},
             {"box_number", PlaceInTower(&block)},
             {"weapon_name", WeaponName(weaponId)},
             {"price", price},
             {"tower_hp", TowerHp()},
             {"energy_level", EnergyLevel()}}};
}

AnalyticsEventCommand UpgradeEnergyEvent(int price) {
    return {"upgrade_energy",
            {{"tab_name", tab}, {"price", price}, {"energy_level", EnergyLevel()}, {"tower_hp", TowerHp()}}};
}

AnalyticsEventCommand UpgradeBoxEvent(const Entity& block, int price, int level) {
    return {"upgrade_box",
            {{"tab_name", tab},
             {"box_number", PlaceInTower(&block)},
             {"price", price},
             {"box_level", level},
             {"tower_hp", TowerHp()},
             {"energy_level", EnergyLevel()}}};
}

AnalyticsEventCommand WeaponStepEvent(std::string_view name, const Entity& block, std::int32_t weaponId, int price,
                                      Rank rank) {
    return {std::string(name),
            {{"tab_name", tab},
             {"box_number", PlaceInTower(&block)},
             {"weapon_name", WeaponName(weaponId)},
             {"price", price},
             {"weapon_level", rank.Level},
             {"weapon_stage", rank.Stage},
             {"tower_hp", TowerHp()},
             {"energy_level", EnergyLevel()}}};
}

}   // namespace Systems
