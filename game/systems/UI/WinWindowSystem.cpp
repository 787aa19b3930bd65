/*
 * The button's click handler saves first, then hides the battle window and ends the win state, and
 * closes this window last.
 */
#include "game/systems/UI/WinWindowSystem.h"

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/Services.h"
#include "Scripts/Commands/UI.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/EntityManager.h"

namespace Systems {

void WinWindowSystem::InitWindow() {
    // The handler captures this system, so it must not be called after the system is gone.
    OnClick(view->NextButton(), [this] { NextButtonReact(); });
}

void WinWindowSystem::NextButtonReact() {
    EntityManager::Command(SaveCommand{});
    EntityManager::Command(HideUICommand{Identifiers::BattleWindow_UIIdentifier});
    EntityManager::Command(EndGameStateCommand{Identifiers::WinState});
    HideWindow();
}

}   // namespace Systems
