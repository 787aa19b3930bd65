/*
 * Adds the reward to the player's counter, which is made if absent, and hands the draw rules the
 * values before and after, so that the real amount never waits for an icon.
 */
#include "game/systems/Economy/Rewards/GlobalCounterRewardSystem.h"

#include "framework/core/counters/CountersHolderComponent.h"

namespace Systems {

void GlobalCounterRewardSystem::CommandGlobalReact(const GlobalResourceRewardCommand& command) {
    auto& counter = player->Owner->GetOrAddComponent<CountersHolderComponent>().GetOrAddIntCounter(command.CounterID);
    const int previous = counter.Value();
    counter.ChangeValue(command.Amount);
    drawRules->Draw({command, previous, counter.Value()});
}

}   // namespace Systems
