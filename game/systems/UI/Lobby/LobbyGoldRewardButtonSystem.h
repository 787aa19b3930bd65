/*
 * Declares a button that moves between three states, driven by a stored unlock time, a periodic
 * update and the answer to an advertisement. The unlock time lives in a component outside the
 * button, so a new lobby goes on with the same countdown.
 */
#pragma once

#include "Scripts/Components/Combat/CooldownComponents.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Economy/RewardDropComponents.h"
#include "Scripts/Components/Services/AdComponents.h"
#include "Scripts/Components/UI/LobbyComponents.h"
#include "framework/engine-binding/CustomUpdates.h"
#include "game/systems/UI/Lobby/BaseLobbyWidgetSystem.h"

namespace Systems {

/// [UI, Rewards, Ads] Offers gold for an advertisement, and counts down until it can be taken again.
class LobbyGoldRewardButtonSystem final
    : public SystemOf<LobbyGoldRewardButtonSystem, BaseLobbyWidgetSystem, ICustomUpdatable> {
public:
    void InitSystem() override;
    float Interval() const override { return 1; }
    void UpdateCustom() override;

private:
    // Only Active accepts a press, and only Locked is refreshed by UpdateCustom.
    enum class State { Active, Locked, Waiting };

    // The larger of the best haul and the minimum: 0 and 50 give 50, 120 and 50 give 120.
    int GetRewardValue() const;
    void LimitWait();
    void Draw();
    void AskForAd();

    Single<PlayerGoldRewardUnlockTimeComponent> unlockTime{this};
    Single<MaxCollectedGoldFromLocationComponent> bestHaul{this};
    Required<MinimalGoldRewardComponent> minimum{this};
    Required<CooldownComponent> cooldown{this};
    Required<SimpleResourceDropRewardComponent> reward{this};
    Required<RewardPlacementComponent> placement{this};
    // The first Draw, in InitSystem, replaces this value.
    State state = State::Active;
};

}   // namespace Systems
