#pragma once

#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Input/TouchComponents.h"
#include "Scripts/Components/UI/Views/Windows/BattleUIMonoComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/updates/Updates.h"
#include "game/systems/UI/BaseWindowSystem.h"

namespace Systems {

/// [UI, Battle] The battle's HUD: shows the energy, offers more for an advertisement, gives the ability buttons their
/// abilities, and says where on the screen the player may aim.
class BattleWindowSystem final
    : public SystemOf<BattleWindowSystem, WindowSystemOf<BattleUIMonoComponent>, IUpdatable> {
public:
    void UpdateLocal() override;

private:
    void InitWindow() override;
    void InitAbilityButtons();
    void EnergyRewardButtonReact();
    void OnRewardEnergy(bool isRewarded);

    Single<GameStateComponent> gameState{this};
    Single<EnergyGenerationProgressComponent> energyProgress{this};
    Single<PlayerEnergyComponent> energy{this};
    Single<EnergyRewardBonusComponent> energyBonus{this};
    Required<TouchBoundsComponent> touchBounds{this};
};

}   // namespace Systems
