#pragma once

#include "framework/core/Component.h"

namespace Components {

// How far the player is in the tutorial, and what he has done at least once.
class PlayerTutorialProgressComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    int CurrentStep = 0;
    bool ShowTutorial = false;
    bool IsGrenadeAbilityUsedFirstTime = false;
    bool IsBoughtTowerBlockFirstTime = false;
    bool IsUpgradedEnergyFirstTime = false;
    bool IsBoughtSawWeaponFirstTime = false;
    bool IsSawUltimateAbilityUsedFirstTime = false;
    bool IsPlayerMovedBlockFirstTime = false;
};

}   // namespace Components
