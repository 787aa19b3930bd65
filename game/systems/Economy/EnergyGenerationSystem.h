/*
 * Builds up a fraction of a unit in each battle frame and turns it into one unit of energy when it
 * reaches 1. The rate is shared with EnergyUpdatePurchaseSystem, which raises it.
 */
#pragma once

#include "Scripts/Commands/Economy.h"
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/World.h"

namespace Systems {

/// [Player, Resources] Gives the player energy while a battle runs, and for a watched advertisement.
class EnergyGenerationSystem final
    : public SystemOf<EnergyGenerationSystem, BaseSystem, IUpdatable, IReactGlobalCommand<ResetStateCommand>,
                      IReactGlobalCommand<EnergyRewardRequestCommand>> {
public:
    // Outside a battle the progress stands still but is kept. At a rate of 0.5, a unit takes about
    // two seconds.
    void UpdateLocal() override;
    // Clears the progress as well, so that no part of a unit is carried over.
    void CommandGlobalReact(const ResetStateCommand&) override;
    // Adds the bonus at once, in whatever game state, and leaves the progress alone.
    void CommandGlobalReact(const EnergyRewardRequestCommand&) override;

private:
    Required<EnergyGenerationProgressComponent> progress{this};
    Single<PlayerEnergyComponent> energy{this};
    Single<EnergyGenerationComponent> rate{this};
    Single<EnergyRewardBonusComponent> bonus{this};
    Single<GameStateComponent> gameState{this};
};

}   // namespace Systems
