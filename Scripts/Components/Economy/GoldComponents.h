#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Clock.h"
#include "framework/core/counters/CounterComponents.h"

namespace Components {

// As much of a change as fits: gold stops at the most that a save may hold.
int GoldUpToTheLimit(int gold, int change);

/// [Player, Resources, Counters] The gold that the player can spend in the lobby.
class PlayerGoldComponent final : public SimpleIntCounterWithDiffBaseComponent,
                                  public IWorldSingleComponent,
                                  public ISavebleComponent {
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::Gold; }
    void ChangeValue(int change) override;
};

/// [Player, Resources, Counters] The gold gathered in this battle. The lose window pays it out.
class CollectedGoldComponent final : public SimpleIntCounterWithDiffBaseComponent, public IWorldSingleComponent {
public:
    std::int32_t Id() const override { return Identifiers::CollectedGold; }
    void ChangeValue(int change) override;
};

/// [Player, Resources] The most gold gathered in one battle on this location. It sizes the lobby's free gold.
class MaxCollectedGoldFromLocationComponent final : public BaseComponent,
                                                    public IWorldSingleComponent,
                                                    public ISavebleComponent {
public:
    static FieldTable Fields();
    int Value = 0;
};

/// [Player, Rewards, Time] When the lobby's free gold can next be taken.
class PlayerGoldRewardUnlockTimeComponent final : public BaseComponent,
                                                  public IWorldSingleComponent,
                                                  public ISavebleComponent {
public:
    static FieldTable Fields();
    foundation::DateTime Value() const { return value; }
    void SetValue(foundation::DateTime unlockTime) { value = unlockTime; }

private:
    foundation::DateTime value;
};

}   // namespace Components
