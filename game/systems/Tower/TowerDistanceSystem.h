/*
 * Measures progress as the change in x between two updates. lastPositionX carries the previous x,
 * so it has to be set anew whenever the tower is put somewhere without driving there.
 */
#pragma once

#include "Scripts/Commands/Tower.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

namespace Systems {

/// [Tower, Movement] Adds the tower's progress along the road to the distance covered in this location.
class TowerDistanceSystem final
    : public SystemOf<TowerDistanceSystem, BaseSystem, IUpdatable, IReactGlobalCommand<TowerLoadFinishedCommand>> {
public:
    void InitSystem() override { lastPositionX = transform->Position().x; }
    void UpdateLocal() override;
    // Starts measuring from where the loaded tower stands: a jump from 0 to 40 while it is placed
    // then counts as no distance.
    void CommandGlobalReact(const TowerLoadFinishedCommand&) override { InitSystem(); }

private:
    Single<PlayerDistanceComponent> distance{this};
    Single<GameStateComponent> gameState{this};
    Required<RunhostTransformComponent> transform{this};
    float lastPositionX = 0;
};

}   // namespace Systems
