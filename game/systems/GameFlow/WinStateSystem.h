#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Task.h"
#include "game/systems/GameFlow/BaseGameStateSystem.h"

namespace Systems {

/// [GameState] Closes a won location for good. The next one is climbed from nothing: no tower, gold or energy level.
class WinStateSystem final : public SystemOf<WinStateSystem, BaseGameStateSystem> {
protected:
    std::int32_t State() const override { return Identifiers::WinState; }
    void ProcessState(std::int32_t, std::int32_t) override;

private:
    void DestroyEnemies();
    void MoveToNextLocation();
    static foundation::Task<> EndWhenCoinsHaveLanded(Ref<WinStateSystem> self);
};

}   // namespace Systems
