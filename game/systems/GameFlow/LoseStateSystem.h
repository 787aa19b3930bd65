#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "game/systems/GameFlow/BaseGameStateSystem.h"

namespace Systems {

/// [GameState] Pays the gold of a lost or left battle, and opens the lose window, which ends the state.
class LoseStateSystem final
    : public SystemOf<LoseStateSystem, BaseGameStateSystem, IReactGlobalCommand<ResetStateCommand>> {
public:
    void CommandGlobalReact(const ResetStateCommand&) override { paid = 0; }   // the next battle begins without gold

    // Both leave it to the caller to save, at once: no quit, crash or kill may take the gold that the window shows.
    bool PayHaul();   // pays what is not paid yet, and returns whether that was anything
    void DoubleHaul();

protected:
    std::int32_t State() const override { return Identifiers::LoseState; }
    void ProcessState(std::int32_t, std::int32_t) override;

private:
    void PayRest();

    int paid = 0;   // of the gold that was gathered in this battle
};

}   // namespace Systems
