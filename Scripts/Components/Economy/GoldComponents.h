#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/counters/CounterComponents.h"

namespace Components {

/// [Player, Resources, Counters] The gold that the player can spend in the lobby.
class PlayerGoldComponent final : public SimpleIntCounterWithDiffBaseComponent, public IWorldSingleComponent {
public:
    std::int32_t Id() const override { return Identifiers::Gold; }
};

/// [Player, Resources, Counters] The gold gathered in this battle. The lose window pays it out.
class CollectedGoldComponent final : public SimpleIntCounterWithDiffBaseComponent, public IWorldSingleComponent {
public:
    std::int32_t Id() const override { return Identifiers::CollectedGold; }
};

/// [Player, Resources] The most gold gathered in one battle on this location. It sizes the lobby's free gold.
class MaxCollectedGoldFromLocationComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    int Value = 0;
};

}   // namespace Components
