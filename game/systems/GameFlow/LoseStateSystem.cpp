#include "game/systems/GameFlow/LoseStateSystem.h"

#include "Scripts/Commands/Services.h"
#include "Scripts/Commands/UI.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"
#include "game/systems/GameFlow/BattleControl.h"

#include <algorithm>
#include <utility>

namespace Systems {

void LoseStateSystem::ProcessState(std::int32_t, std::int32_t) {
    CloseBattle(*Owner->World);
    PayHaul();
    EntityManager::Command(SaveCommand{});
    EntityManager::Command(ShowUICommand{Identifiers::LoseWindow_UIIdentifier});
}

bool LoseStateSystem::PayHaul() {
    const Core::World& world = *Owner->World;
    const int haul = SingleOf<CollectedGoldComponent>(world).Value();
    if (haul == paid) return false;
    int& record = SingleOf<MaxCollectedGoldFromLocationComponent>(world).Value;
    record = std::max(record, haul);
    PayRest();
    return true;
}

void LoseStateSystem::DoubleHaul() {
    PayHaul();   // before it is doubled, since an advertisement must not raise the record
    auto& haul = SingleOf<CollectedGoldComponent>(*Owner->World);
    haul.ChangeValue(haul.Value());
    PayRest();
}

void LoseStateSystem::PayRest() {
    const int haul = SingleOf<CollectedGoldComponent>(*Owner->World).Value();
    SingleOf<PlayerGoldComponent>(*Owner->World).ChangeValue(haul - std::exchange(paid, haul));
}

}   // namespace Systems
