#pragma once

#include "engine/assets/Assets.h"
#include "framework/core/Component.h"
#include "framework/core/Entity.h"
#include "framework/core/collections/VOSKList.h"
#include "framework/engine-binding/containers/EntityContainer.h"

#include <vector>

namespace Components {

/// [Rewards, Tag] Marks the containers that a RewardsLocalHolderComponent may list.
class RewardTagComponent final : public BaseComponent {};

/// [Rewards, Holder] The reward entities of a quest. They are made with their owner and end with it.
class RewardsLocalHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    void Init() override;
    void Dispose() override;

    void AddReward(const Runhost::EntityContainer& container);
    void ExecuteRewards(Entity* owner, Entity* target);   // either may be null

    std::vector<AssetRef<Runhost::EntityContainer>> Rewards;

private:
    VOSKList<AliveEntity> rewards;
};

}   // namespace Components
