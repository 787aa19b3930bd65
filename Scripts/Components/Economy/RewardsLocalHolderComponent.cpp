/*
 * Keeps a set of reward entities for one owner. Init makes an entity for each listed container,
 * ExecuteRewards passes the command on to those still alive, and Dispose ends them.
 */
#include "Scripts/Components/Economy/RewardsLocalHolderComponent.h"

#include "Scripts/Commands/Economy.h"
#include "foundation/Fields.h"
#include "framework/core/World.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/engine-binding/actors/ActorExtentions.h"

namespace Components {

FieldTable RewardsLocalHolderComponent::Fields() {
    return foundation::TableOf<&RewardsLocalHolderComponent::Rewards>();
}

void RewardsLocalHolderComponent::Init() {
    for (const auto& container : Rewards) AddReward(*container);
}

void RewardsLocalHolderComponent::Dispose() {
    // A reward may have ended before its holder, so each handle is tested before its entity is
    // used.
    for (const AliveEntity& reward : rewards)
        if (reward.IsAlive()) reward.Entity->World->Command(Commands::DestroyEntityWorldCommand{reward.Entity});
    rewards.Clear();
}

void RewardsLocalHolderComponent::AddReward(const Runhost::EntityContainer& container) {
    // The new entity joins the owner's world and is started before it is stored, also when a
    // reward is added after Init.
    rewards.Add(&Runhost::GetEntity(container, Owner->World).Init());
}

void RewardsLocalHolderComponent::ExecuteRewards(Entity* owner, Entity* target) {
    for (const AliveEntity reward : rewards)
        if (reward.IsAlive()) reward.Entity->Command(Commands::ExecuteReward{owner, target});
}

}   // namespace Components
