/*
 * Fills the battle window once, when its view is found, and refreshes the energy bar and number on
 * updates in the battle state. The reward button starts a chain: the click disables the button and
 * asks for an advertisement, the answer returns through WhileOpen, and a granted reward goes out
 * as a request command instead of being added here.
 */
#include "game/systems/UI/BattleWindowSystem.h"

#include "Scripts/Commands/Economy.h"
#include "Scripts/Commands/Services.h"
#include "Scripts/Commands/UI.h"
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/UI/Views/Buttons/AbilityButtons.h"
#include "Scripts/Components/UI/WorldBounds.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/EntityManager.h"

#include <algorithm>
#include <string>

namespace Systems {

void BattleWindowSystem::InitWindow() {
    view->EnergyRewardText().SetText("+" + std::to_string(energyBonus->GetBonusValue()));
    OnClick(view->EnergyRewardButton(), [this] { EnergyRewardButtonReact(); });
    InitAbilityButtons();
    touchBounds->TouchBounds = WorldBounds(view->TouchBoundsRect());
    OnClick(view->PauseButton(), [] { EntityManager::Command(ShowUICommand{Identifiers::PauseWindow_UIIdentifier}); });
}

void BattleWindowSystem::InitAbilityButtons() {
    const auto* const active =
        Owner->World->GetComponentFromSingleTag<HeroTagComponent, ActiveAbilityHolderComponent>();
    if (!active) return;
    const auto buttons = view->Object().GetAllBelow<AbilityButtonMonoComponent>();
    // Pairs buttons with abilities by position and stops at the shorter list: with 4 buttons and 3
    // abilities, the fourth button is not initialised here.
    for (std::size_t i = 0; i < std::min(buttons.size(), active->ActiveAbilitiesIndexes.size()); ++i)
        buttons[i]->Init(active->ActiveAbilitiesIndexes[i]);
}

void BattleWindowSystem::UpdateLocal() {
    // A missing view only skips InitWindow, not the updates, so it has to be checked here as well.
    if (!view || !gameState->IsNeededState(Identifiers::BattleState)) return;
    view->EnergyProgressBar().SetValue(energyProgress->Progress);
    view->EnergyText().SetText(std::to_string(energy->Value()));
}

void BattleWindowSystem::EnergyRewardButtonReact() {
    // Stays off until the answer arrives, so that further clicks do not ask for more
    // advertisements.
    view->EnergyRewardButton().isInteractable = false;
    EntityManager::Command(ShowRewardedAdCommand{Identifiers::GetEnergyBattleRewardButton,
                                                 WhileOpen([this](bool isRewarded) { OnRewardEnergy(isRewarded); })});
}

// Handles both answers: the button comes back without a reward too, and only the energy request
// depends on isRewarded.
void BattleWindowSystem::OnRewardEnergy(bool isRewarded) {
    if (isRewarded) EntityManager::Command(EnergyRewardRequestCommand{});
    view->EnergyRewardButton().isInteractable = true;
}

}   // namespace Systems
