/*
 * Turns one reward order into a global command for each drop in the entity's list, with the drop's
 * own counter, draw rule and amount.
 */
#include "game/systems/Economy/Rewards/ResourceDropRewardSystem.h"

#include "framework/core/World.h"

namespace Systems {

void ResourceDropRewardSystem::CommandReact(const ExecuteReward& command) {
    // Each side falls back by itself, so a dead target leaves a living source in place.
    const AliveEntity from = IsAlive(command.Owner) ? command.Owner : Owner;
    const AliveEntity to = IsAlive(command.Target) ? command.Target : Owner;
    for (const RewardDropData& drop : drops->RewardDrops)
        Owner->World->Command(GlobalResourceRewardCommand{from, to, drop.CounterIdentifierContainer,
                                                          drop.DrawRuleIdentifier, drop.Amount});
}

}   // namespace Systems
