#pragma once

#include "Scripts/Components/Strategies/PredicatesComponent.h"
#include "Scripts/Components/UI/Views/Windows/PopupViews.h"
#include "framework/core/Injected.h"
#include "game/systems/GameFlow/LoseStateSystem.h"
#include "game/systems/UI/BaseWindowSystem.h"

namespace Systems {

/// [UI, GameState, Rewards] Shows the gold of a lost battle, doubles it for an advertisement, and ends the lose state.
class LoseWindowSystem final
    : public SystemOf<LoseWindowSystem, WindowSystemOf<LoseWindowMonoComponent>, ILateUpdatable> {
public:
    void UpdateLateLocal() override {
        if (view) ShowGold();
    }

private:
    void InitWindow() override;
    void ShowGold();
    void DoubleCoinsButtonReact();
    void OnRewarded(bool isRewarded);
    void NextButtonReact();
    void OfferButtons(bool areOffered);
    void EndState();

    Single<LoseStateSystem> loseState{this};
    Required<PredicatesComponent> ShowInterPredicates{this};   // whether an interstitial comes before the lobby
};

}   // namespace Systems
