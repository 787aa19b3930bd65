/*
 * Shows the map window on entry and waits for the command that its animation is complete. That
 * command ends the state, and OnExitState hides the map.
 */
#include "game/systems/GameFlow/GlobalMapStateSystem.h"

#include "Scripts/Commands/UI.h"
#include "framework/core/EntityManager.h"

namespace Systems {

void GlobalMapStateSystem::ProcessState(std::int32_t, std::int32_t) {
    EntityManager::Command(ShowUICommand{Identifiers::GlobalMapWindow_UIIdentifier});
    EntityManager::Command(UIGroupCommand{.Show = false, .UIGroup = Identifiers::Popups});
    // Hidden only after the map has been asked for, so the map is there to take its place.
    EntityManager::Command(HideUICommand{Identifiers::LoadingScreen_UIIdentifier});
}

void GlobalMapStateSystem::CommandGlobalReact(const GlobalMapAnimationCompleteCommand&) {
    if (!gameState->IsNeededState(State())) return;
    // Goes up before EndState hides the map, to cover the change to the states that follow.
    EntityManager::Command(ShowUICommand{Identifiers::LoadingScreen_UIIdentifier});
    EndState();
}

void GlobalMapStateSystem::OnExitState() {
    EntityManager::Command(HideUICommand{Identifiers::GlobalMapWindow_UIIdentifier});
}

}   // namespace Systems
