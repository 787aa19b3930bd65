#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "game/systems/GameFlow/BaseGameStateSystem.h"

namespace Systems {

/// [GameState, Player, Save] Loads the player at start-up, and counts the run.
class PlayerLoadSaveSystem final : public SystemOf<PlayerLoadSaveSystem, BaseGameStateSystem> {
public:
    void InitSystem() override;

protected:
    std::int32_t State() const override { return Identifiers::PlayerLoadState; }
    void ProcessState(std::int32_t, std::int32_t) override;
};

}   // namespace Systems
