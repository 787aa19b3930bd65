/*
 * Turns a press, hold and release of one input into the drag of a single tower block. The start
 * handler fills draggedBlock, the hold handler acts only while it is filled, and the release
 * handler or the start of a battle empties it through EndDragging. The column itself lives in
 * blocksHolder.
 */
#pragma once

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/Input.h"
#include "Scripts/Components/Tower/DraggingComponents.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/components/PhysicsComponents.h"

namespace Systems {

/// [Tower, Input] Lets the player drag a block to another place in the column, or onto the sell area.
class DragBlocksSystem final
    : public SystemOf<DragBlocksSystem, BaseSystem, IReactCommand<InputStartedCommand>, IReactCommand<InputCommand>,
                      IReactCommand<InputEndedCommand>, IReactGlobalCommand<BattleHasBegunCommand>> {
public:
    void CommandReact(const InputStartedCommand& command) override;
    void CommandReact(const InputCommand& command) override;
    void CommandReact(const InputEndedCommand& command) override;
    // A battle that begins during a drag puts the block back without selling it.
    void CommandGlobalReact(const BattleHasBegunCommand&) override { EndDragging(false); }

private:
    void StartDragging(Entity& block);
    bool IsOverSellArea(glm::vec2 pointer) const;
    // Passing false closes the block's gap in the column but leaves its entry in the list.
    void KeepPlace(Entity& block, bool isKept);
    void EndDragging(bool isSold);
    void ReorderBlocks(Entity& dragged, float pointerY);
    // Both arguments must be entries of the holder's list, not copies.
    void SwapBlocks(AliveEntity& dragged, AliveEntity& other);
    void SendDeleteBoxEvent(const Entity& block) const;
    void Sell(Entity& block);

    Required<TowerBlocksHolderComponent> blocksHolder{this};
    Required<ContactFilter2DComponent> contactFilter{this};
    Required<DraggingSettingsComponent> settings{this};
    AliveEntity draggedBlock;   // empty while nothing is dragged
};

}   // namespace Systems
