#pragma once

#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/Injected.h"
#include "framework/core/updates/Updates.h"
#include "game/systems/GameFlow/BaseGameStateSystem.h"

namespace Systems {

/// [GameState] Pays the gold of a lost or left battle, and opens the lose window, which ends the state.
class LoseStateSystem final : public SystemOf<LoseStateSystem, BaseGameStateSystem, IPreFinishUpdatable,
                                              IReactGlobalCommand<ResetStateCommand>> {
public:
    void PreFinishUpdate() override;
    void CommandGlobalReact(const ResetStateCommand&) override;

    void DoubleHaul();   // for an advertisement; the caller saves

protected:
    std::int32_t State() const override { return Identifiers::LoseState; }
    void ProcessState(std::int32_t, std::int32_t) override;

private:
    bool PayHaul();   // pays what is not paid yet, and returns whether that was anything

    Single<GameStateComponent> gameState{this};
    // Of the gold that was gathered in this battle:
    int paid = 0;
    int bonus = 0;   // the advertisement's share, which does not count for the record
};

}   // namespace Systems
