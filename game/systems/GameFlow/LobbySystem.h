#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Task.h"
#include "game/systems/GameFlow/BaseGameStateSystem.h"

namespace Systems {

/// [GameState] Lets the player arrange the tower until the start button is pressed and all coins have landed.
class LobbySystem final : public SystemOf<LobbySystem, BaseGameStateSystem, IReactGlobalCommand<StartGameCommand>> {
public:
    void CommandGlobalReact(const StartGameCommand&) override { LeaveLobby(this).Forget(); }

protected:
    std::int32_t State() const override { return Identifiers::WaitForStartBattleState; }
    void ProcessState(std::int32_t, std::int32_t) override;

private:
    static foundation::Task<> LeaveLobby(Ref<LobbySystem> self);
};

}   // namespace Systems
