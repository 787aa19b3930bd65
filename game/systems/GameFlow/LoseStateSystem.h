#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "game/systems/GameFlow/BaseGameStateSystem.h"

namespace Systems {

/// [GameState] Keeps the location's gold record after a lost or left battle, and opens the lose window, which ends it.
class LoseStateSystem final : public SystemOf<LoseStateSystem, BaseGameStateSystem> {
protected:
    std::int32_t State() const override { return Identifiers::LoseState; }
    void ProcessState(std::int32_t, std::int32_t) override;
};

}   // namespace Systems
