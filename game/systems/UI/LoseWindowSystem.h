#pragma once

#include "Scripts/Components/Strategies/PredicatesComponent.h"
#include "Scripts/Components/UI/Views/PopupViews.h"
#include "framework/core/Injected.h"
#include "game/systems/UI/BaseWindowSystem.h"

namespace Systems {

/// [UI, GameState, Rewards] Pays out the gold of a lost battle, doubled for an advertisement, and ends the lose state.
class LoseWindowSystem final : public SystemOf<LoseWindowSystem, WindowSystemOf<LoseWindowMonoComponent>> {
private:
    void InitWindow() override;
    void DoubleCoinsButtonReact();
    void OnRewarded(bool isRewarded);
    void NextButtonReact();
    void OfferButtons(bool areOffered);
    void EndState();

    Required<PredicatesComponent> ShowInterPredicates{this};   // whether an interstitial comes before the lobby
};

}   // namespace Systems
