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
    isPaid = false;
    CloseBattle(*Owner->World);
    KeepBestHaul();
    EntityManager::Command(ShowUICommand{Identifiers::LoseWindow_UIIdentifier});
}

void LoseStateSystem::CommandGlobalReact(const AddComponentReactGlobalCommand<OnApplicationQuitTagComponent>&) {
    if (!gameState->IsNeededState(State())) return;
    PayGold(Payout::Plain);
    EntityManager::Command(SaveCommand{});
}

void LoseStateSystem::PayGold(Payout payout) {
    if (std::exchange(isPaid, true)) return;
    KeepBestHaul();   // shots that were still in the air may have raised the haul; an advertisement must not
    auto& haul = SingleOf<CollectedGoldComponent>(*Owner->World);
    if (payout == Payout::Doubled) haul.ChangeValue(haul.Value());
    SingleOf<PlayerGoldComponent>(*Owner->World).ChangeValue(haul.Value());
}

void LoseStateSystem::KeepBestHaul() {
    const Core::World& world = *Owner->World;
    int& record = SingleOf<MaxCollectedGoldFromLocationComponent>(world).Value;
    record = std::max(record, SingleOf<CollectedGoldComponent>(world).Value());
}

}   // namespace Systems
