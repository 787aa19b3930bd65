#include "game/systems/GameFlow/ScreenChangeSystem.h"

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "engine/Engine.h"

namespace Systems {

void ScreenChangeSystem::CommandGlobalReact(const EndGameStateCommand& command) {
    if (gameState->IsNeededState(command.GameState)) endedEntry = gameState->Entry();
}

void ScreenChangeSystem::UpdateLateLocal() {
    constexpr int mostFramesHeld = 15;   // a load that takes longer, or has failed, must not freeze the picture
    if (!IsBetweenScreens()) {
        framesHeld = 0;
    } else if (framesHeld < mostFramesHeld) {
        ++framesHeld;
        engine::Engine::Current().HoldPicture();
    }
}

bool ScreenChangeSystem::IsBetweenScreens() const {
    // These states share the loading screen, whose bar shows each step.
    if (gameState->IsNeededState(Identifiers::PrivacyPolicyState, Identifiers::PlayerLoadState,
                                 Identifiers::LoadDataFromGoogleState))
        return false;
    // A state closes its windows as it ends, a frame before the next state opens its own.
    return endedEntry == gameState->Entry() ||
           gameState->IsNeededState(Identifiers::ResetLocationState, Identifiers::LoadLocationState,
                                    Identifiers::LoadTowerState, Identifiers::LoadLobbyState);
}

}   // namespace Systems
