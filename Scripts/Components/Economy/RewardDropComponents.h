// What enemies, fortresses and buttons give the player.
#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <vector>

namespace Components {

struct RewardDropData {
    static FieldTable Fields();
    Runhost::CounterIdentifierContainer CounterIdentifierContainer;
    Runhost::DrawRuleIdentifier DrawRuleIdentifier;
    int Amount = 0;
};

/// [Rewards, Resources] What ResourceDropRewardSystem gives each time that the entity is asked for its reward.
class ResourceDropRewardComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::vector<RewardDropData> RewardDrops;
};

// What a fortress gives when it falls.
class ResourceDropOnDeathRewardComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::vector<RewardDropData> RewardDrops;
};

/// [Rewards, Resources] The counter and the draw rule of a reward whose amount its sender works out.
class SimpleResourceDropRewardComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    Runhost::CounterIdentifierContainer CounterIdentifierContainer;
    Runhost::DrawRuleIdentifier DrawRuleIdentifier;
};

/// [Purchases] This component hold purchase data
class SubjectHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::int32_t ActorContainerIndex = 0;
};

}   // namespace Components
