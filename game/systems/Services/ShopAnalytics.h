// Analytics events of the lobby's purchases and upgrades. Each describes the state before its step.
#pragma once

#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Upgrades/LevelComponents.h"
#include "framework/core/Entity.h"

#include <string_view>

namespace Systems {

AnalyticsEventCommand AddBoxEvent();
AnalyticsEventCommand AddWeaponEvent(const Entity& block, std::int32_t weaponId, int price);
AnalyticsEventCommand UpgradeEnergyEvent(int price);
AnalyticsEventCommand UpgradeBoxEvent(const Entity& block, int price, int level);
AnalyticsEventCommand WeaponStepEvent(std::string_view name, const Entity& block, std::int32_t weaponId, int price,
                                      Rank rank);

}   // namespace Systems
