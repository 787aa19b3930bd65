#pragma once

#include "Scripts/Components/Movement/MoveComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Task.h"
#include "framework/core/Injected.h"
#include "game/systems/GameFlow/BaseGameStateSystem.h"

namespace Systems {

/// [GameState, Location] Clears the field before a location loads. A reset from the lobby reads the balance sheets
/// again.
class ResetLocationSystem final : public SystemOf<ResetLocationSystem, BaseGameStateSystem> {
protected:
    std::int32_t State() const override { return Identifiers::ResetLocationState; }
    void ProcessState(std::int32_t from, std::int32_t) override;

private:
    void ClearField();
    static foundation::Task<> EndInNextFrame(Ref<ResetLocationSystem> self);

    Single<PlayerDistanceComponent> distance{this};
};

}   // namespace Systems
