#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "game/systems/GameFlow/BaseGameStateSystem.h"

namespace Systems {

/// [GameState, Load] Sets the energy rate and opens the lobby. A new player goes straight into the battle instead.
class LoadLobbySystem final : public SystemOf<LoadLobbySystem, BaseGameStateSystem> {
protected:
    std::int32_t State() const override { return Identifiers::LoadLobbyState; }
    void ProcessState(std::int32_t, std::int32_t) override;

private:
    static void RefreshRegeneration();
};

}   // namespace Systems
