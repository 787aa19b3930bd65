#pragma once

#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/Injected.h"
#include "game/systems/GameFlow/BaseGameStateSystem.h"

namespace Systems {

/// [GameState] Opens the global map after a win, and ends when the hero has travelled to the next island.
class GlobalMapStateSystem final : public SystemOf<GlobalMapStateSystem, BaseGameStateSystem,
                                                   IReactGlobalCommand<GlobalMapAnimationCompleteCommand>> {
public:
    void CommandGlobalReact(const GlobalMapAnimationCompleteCommand&) override;

protected:
    std::int32_t State() const override { return Identifiers::GlobalMapState; }
    void ProcessState(std::int32_t, std::int32_t) override;
    void OnExitState() override;

private:
    Single<GameStateComponent> gameState{this};
};

}   // namespace Systems
