// The two states that tell the story. Each shows its comic and ends when the comic's window reports it as passed.
#pragma once

#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/Injected.h"
#include "game/systems/GameFlow/BaseGameStateSystem.h"

namespace Systems {

class BaseComicsStateSystem : public BaseGameStateSystem {
protected:
    virtual std::int32_t Window() const = 0;
    void ShowComic(std::int32_t animation);
    void CloseComic();
    void OnExitState() override;

private:
    Single<GameStateComponent> gameState{this};
};

/// [GameState, UI] Shows the intro comic at each start until the player has finished a battle.
class IntroComicsSystem final
    : public SystemOf<IntroComicsSystem, BaseComicsStateSystem, IReactGlobalCommand<IntroPassedCommand>> {
public:
    void CommandGlobalReact(const IntroPassedCommand&) override;

protected:
    std::int32_t State() const override { return Identifiers::IntroComicsState; }
    std::int32_t Window() const override { return Identifiers::IntroComicsWindow_UIIdentifier; }
    void ProcessState(std::int32_t, std::int32_t) override;
};

// Shows the short comic between a won location and the global map.
class MiniComicsSystem final
    : public SystemOf<MiniComicsSystem, BaseComicsStateSystem, IReactGlobalCommand<MiniComicsPassedCommand>> {
public:
    void CommandGlobalReact(const MiniComicsPassedCommand&) override;

protected:
    std::int32_t State() const override { return Identifiers::MiniComicsState; }
    std::int32_t Window() const override { return Identifiers::MiniComicsWindow_UIIdentifier; }
    void ProcessState(std::int32_t, std::int32_t) override;
};

}   // namespace Systems
