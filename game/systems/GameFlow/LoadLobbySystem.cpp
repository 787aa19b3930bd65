/*
 * Works out the energy regeneration, then leaves the state within the same call, either by a
 * normal end to the lobby or by a forced jump to the battle.
 */
#include "game/systems/GameFlow/LoadLobbySystem.h"

#include "Scripts/Commands/UI.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"

namespace Systems {

void LoadLobbySystem::ProcessState(std::int32_t, std::int32_t) {
    // Done before the branch, so a new player enters the battle with the right rate too.
    RefreshRegeneration();
    // The jump replaces EndState. Calling both would also queue a normal end, and the game would
    // pass through WaitForStartBattleState first.
    if (!SingleOf<TutorialInfoComponent>().IsFirstBattlePassed)
        return EntityManager::Command(ForceGameStateTransitionGlobalCommand{Identifiers::BattleState});
    EntityManager::Command(ShowUICommand{Identifiers::LobbyUI_UIIdentifier});
    EndState();
}

// Looks the rate up by energy level and overwrites the stored value, so repeated loads do not add
// up.
void LoadLobbySystem::RefreshRegeneration() {
    const int level = SingleOf<EnergyLevelComponent>().Value;
    const float rate = SingleOf<EnergyUpgradeComponent>().GetRegenerationValue(level);
    SingleOf<EnergyGenerationComponent>().SetValue(rate);
}

}   // namespace Systems
