#pragma once

#include "framework/core/Component.h"

namespace Components {

// How far the tutorial has come, and what the player has done at least once. Steps stop on the flags.
class PlayerTutorialProgressComponent final : public BaseComponent,
                                              public IWorldSingleComponent,
                                              public ISavebleComponent {
public:
    static FieldTable Fields();
    int CurrentStep = 0;
    bool ShowTutorial = false;
    bool IsGrenadeAbilityUsedFirstTime = false;
    bool IsBoughtTowerBlockFirstTime = false;
    bool IsUpgradedEnergyFirstTime = false;
    bool IsBoughtSawWeaponFirstTime = false;
    bool IsSawUltimateAbilityUsedFirstTime = false;
    bool IsPlayerMovedBlockFirstTime = false;
};

/// [Tutorial] Tells a returning player from a new one, who sees the intro comic and skips the first lobby.
class TutorialInfoComponent final : public BaseComponent, public IWorldSingleComponent, public ISavebleComponent {
public:
    static FieldTable Fields();
    bool IsFirstBattlePassed = false;
};

}   // namespace Components
