// Analytics events of a battle, and the parameters that other events share with them.
#pragma once

#include <string_view>

namespace Systems {

int TowerHp();   // 0 without a tower
int EnergyLevel();

void ReportLevelStart();
void ReportLevelFinish(std::string_view result);

}   // namespace Systems
