/*
 * Declares the system that turns the list of blocks into positions. The list in blocksHolder runs
 * from the bottom up, and a block's height above the ground follows from its place there, so code
 * that changes the list must have the column laid out again.
 */
#pragma once

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/Tower.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Tower/TowerContainerComponents.h"
#include "Scripts/Components/Tower/Views/BlockBottomPointMonoComponent.h"
#include "framework/core/Filter.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"

namespace Systems {

/// [Tower] Lays out the column, adds bought blocks to it and removes dead ones.
class TowerBlocksManagerSystem final
    : public SystemOf<TowerBlocksManagerSystem, BaseSystem, IHaveActor, IInitAfterView, ILateUpdatable,
                      IReactGlobalCommand<AddBlockToTowerCommand>, IReactGlobalCommand<RedrawTowerBlockCommand>,
                      IReactGlobalCommand<ResetStateCommand>> {
public:
    void InitSystem() override;
    // Runs the whole start again once the view exists, since the bottom point is part of the view
    // and may have been absent the first time.
    void InitAfterView() override { InitSystem(); }
    // Forgets the view only; the list of blocks is emptied by ResetStateCommand.
    void Reset() override { bottomPoint = {}; }
    void UpdateLateLocal() override;
    void CommandGlobalReact(const AddBlockToTowerCommand& command) override;
    void CommandGlobalReact(const RedrawTowerBlockCommand&) override { UpdateBlocksPosition(); }
    void CommandGlobalReact(const ResetStateCommand&) override;

    bool HasRoom() const;   // for one more block

private:
    void UpdateBlocksPosition();

    Required<TowerBlocksHolderComponent> blocksHolder{this};
    Required<TowerHeightComponent> towerHeight{this};
    Required<TowerBlocksPrefabHolderComponent> blocksPrefabHolder{this};
    Single<GameStateComponent> gameState{this};

    // Empty until the view is found and again after a reset, so it is checked before each layout.
    Handle<BlockBottomPointMonoComponent> bottomPoint;
    // Refers to a filter that the world hands out; set in InitSystem, which must run before the
    // first late update in battle.
    EntitiesFilter* deadBlocks = nullptr;
};

}   // namespace Systems
