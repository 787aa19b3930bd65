/*
 * Leads the player from a lost battle to the end of the lose state. Either button may pass through
 * an advertisement first, during which OfferButtons blocks both, and both ways finish in EndState.
 * The haul is doubled only when the advertisement reports a reward.
 */
#include "game/systems/UI/LoseWindowSystem.h"

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/Services.h"
#include "Scripts/Commands/UI.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"

#include <string>

namespace Systems {

void LoseWindowSystem::InitWindow() {
    OnClick(view->NextButton(), [this] { NextButtonReact(); });
    ShowGold();
    OnClick(view->DoubleCoinsButton(), [this] { DoubleCoinsButtonReact(); });
}

void LoseWindowSystem::ShowGold() {
    view->CoinsCollectedText().SetText(std::to_string(SingleOf<CollectedGoldComponent>().Value()));
}

void LoseWindowSystem::DoubleCoinsButtonReact() {
    OfferButtons(false);
    // WhileOpen ties the answer to this window, since an advertisement can outlast it.
    EntityManager::Command(ShowRewardedAdCommand{Identifiers::GetGoldLoseWindowRewardButton,
                                                 WhileOpen([this](bool isRewarded) { OnRewarded(isRewarded); })});
}

void LoseWindowSystem::OnRewarded(bool isRewarded) {
    // Without a reward the player gets both buttons back and can still leave by the other one.
    if (!isRewarded) return OfferButtons(true);
    loseState->DoubleHaul();
    EndState();
}

void LoseWindowSystem::NextButtonReact() {
    if (!ShowInterPredicates->IsReady(Owner, nullptr)) return EndState();
    OfferButtons(false);
    // The result is ignored: shown or not, the interstitial leads on to EndState.
    EntityManager::Command(
        ShowInterAdCommand{Identifiers::LoseWindow_UIIdentifier, WhileOpen([this](bool) { EndState(); })});
}

void LoseWindowSystem::OfferButtons(bool areOffered) {
    // Next disappears, while the doubling button stays visible and merely stops taking clicks.
    view->NextButton().Object().SetActive(areOffered);
    view->DoubleCoinsButton().isInteractable = areOffered;
}

// Runs once: after HideWindow no click and no advertisement's answer reaches this system.
void LoseWindowSystem::EndState() {
    EntityManager::Command(HideUICommand{Identifiers::BattleWindow_UIIdentifier});
    EntityManager::Command(EndGameStateCommand{Identifiers::LoseState});
    HideWindow();
    // Saving comes last, after the lose state was told to end and after DoubleHaul, if there was
    // one.
    EntityManager::Command(SaveCommand{});
}

}   // namespace Systems
