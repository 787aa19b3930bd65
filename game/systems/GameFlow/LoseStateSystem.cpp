#include "game/systems/GameFlow/LoseStateSystem.h"

#include "Scripts/Commands/UI.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"
#include "game/systems/GameFlow/BattleControl.h"

#include <algorithm>

namespace Systems {

void LoseStateSystem::ProcessState(std::int32_t, std::int32_t) {
    Core::World& world = *Owner->World;
    CloseBattle(world);
    int& record = SingleOf<MaxCollectedGoldFromLocationComponent>(world).Value;
    record = std::max(record, SingleOf<CollectedGoldComponent>(world).Value());
    EntityManager::Command(ShowUICommand{Identifiers::LoseWindow_UIIdentifier});
}

}   // namespace Systems
