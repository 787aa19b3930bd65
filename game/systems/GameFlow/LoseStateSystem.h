#pragma once

#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/components/SharedComponents.h"
#include "game/systems/GameFlow/BaseGameStateSystem.h"

namespace Systems {

/// [GameState] Opens the lose window after a lost or left battle. Pays the battle's gold when the window ends the
/// state, or when the player quits in it.
class LoseStateSystem final
    : public SystemOf<LoseStateSystem, BaseGameStateSystem,
                      IReactGlobalCommand<AddComponentReactGlobalCommand<OnApplicationQuitTagComponent>>> {
public:
    enum class Payout { Plain, Doubled };

    void CommandGlobalReact(const AddComponentReactGlobalCommand<OnApplicationQuitTagComponent>&) override;
    void PayGold(Payout payout);   // once for each battle; the caller saves

protected:
    std::int32_t State() const override { return Identifiers::LoseState; }
    void ProcessState(std::int32_t, std::int32_t) override;

private:
    void KeepBestHaul();

    Single<GameStateComponent> gameState{this};
    bool isPaid = false;
};

}   // namespace Systems
