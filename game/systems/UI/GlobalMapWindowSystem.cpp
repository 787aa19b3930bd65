/*
 * Opens the map in one of two ways, chosen by the game state when the window starts. In the global
 * map state the view is prepared for the travel, which plays after a short pause. In other states
 * it gets its plain Init and a working back button.
 */
#include "game/systems/UI/GlobalMapWindowSystem.h"

#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/GameFlow/PlayerProgressComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/SingleOf.h"

#include <algorithm>

namespace Systems {

void GlobalMapWindowSystem::InitWindow() {
    if (SingleOf<GameStateComponent>().IsNeededState(Identifiers::GlobalMapState)) return Travel(view).Forget();
    view->Init();
    OnClick(view->BackButton(), [this] { HideWindow(); });
}

// Static and given its own handle, because the window may go away during the pause; the handle is
// checked again before the animation.
foundation::Task<> GlobalMapWindowSystem::Travel(Handle<GlobalMapMonoComponent> map) {
    constexpr int islands = 5;
    constexpr float openingPause = 0.5f;
    // The win has already raised the progress.
    const int wonLocation = std::max(SingleOf<PlayerProgressComponent>().Value - 1, 0);
    // A progress of 3 passes 2 here, and a progress of 0 stays at 0.
    map->InitForAnimation(wonLocation, islands);
    co_await foundation::Delay(openingPause);
    if (map) map->PlayTravelAnimation();
}

}   // namespace Systems
