#pragma once

#include "Scripts/Commands/Combat.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Locations/CurrentLocationComponents.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Task.h"
#include "framework/core/Injected.h"
#include "framework/core/updates/Updates.h"
#include "game/systems/GameFlow/BaseGameStateSystem.h"

namespace Systems {

/// [GameState, Battle] Opens the battle and decides it, once, by whichever comes first: the last fortress falls, the
/// road is covered and cleared, or the tower dies.
class BattleGlobalSystem final
    : public SystemOf<BattleGlobalSystem, BaseGameStateSystem, IUpdatable, IReactGlobalCommand<PlayerDeadCommand>,
                      IReactGlobalCommand<ApplicationPauseChangedCommand>,
                      IReactGlobalCommand<LastFortressDeadCommand>> {
public:
    void UpdateLocal() override;
    void CommandGlobalReact(const PlayerDeadCommand&) override;
    void CommandGlobalReact(const ApplicationPauseChangedCommand& command) override;
    void CommandGlobalReact(const LastFortressDeadCommand&) override;

    bool IsUndecided() const { return gameState->IsNeededState(Identifiers::BattleState) && !hasResult; }

protected:
    std::int32_t State() const override { return Identifiers::BattleState; }
    void ProcessState(std::int32_t, std::int32_t) override;
    void StopState() override { CloseRoad(); }

private:
    static constexpr float delayBeforeEnd = 1.5f;   // seconds of game time

    static foundation::Task<> Win(Ref<BattleGlobalSystem> self);
    static foundation::Task<> Lose(Ref<BattleGlobalSystem> self);
    void CloseRoad();
    void Decide();
    // False once the player has left this battle through the pause window.
    bool IsStillIn(int entry) const { return !IsDisposed && gameState->Entry() == entry; }

    Single<GameStateComponent> gameState{this};
    Single<PlayerDistanceComponent> distance{this};
    Single<CurrentLocationConfigProviderComponent> location{this};
    bool hasResult = false;
    bool isPaused = false;
};

}   // namespace Systems
