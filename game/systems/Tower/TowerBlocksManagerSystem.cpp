/*
 * Keeps the tower's blocks stacked without gaps from the bottom point upward. InitSystem finds
 * that point and fetches the filter of dead parts. During battle UpdateLateLocal takes dead blocks
 * out of the list, and AddBlockToTowerCommand adds a bought one at the top. When either changes
 * the list, UpdateBlocksPosition lays out the column again and announces it.
 */
#include "game/systems/Tower/TowerBlocksManagerSystem.h"

#include "Scripts/Commands/Presentation.h"
#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Presentation/VisualComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Log.h"
#include "framework/core/World.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "game/systems/Economy/PlayerGold.h"
#include "game/systems/Economy/TowerGoods.h"
#include "game/systems/Tower/TowerBuilding.h"

namespace Systems {

void TowerBlocksManagerSystem::InitSystem() {
    bottomPoint = Actor ? Actor->TryGetComponent<BlockBottomPointMonoComponent>(true) : nullptr;
    deadBlocks = &Owner->World->GetFilter(Filter::Get<IsDeadTagComponent, TowerPartTagComponent>(),
                                          Filter::Get<VisualInProgressComponent>());
    UpdateBlocksPosition();
}

void TowerBlocksManagerSystem::CommandGlobalReact(const ResetStateCommand&) {
    // Without the point UpdateBlocksPosition does nothing until InitSystem finds one again.
    bottomPoint = {};
    blocksHolder->Blocks.clear();
}

void TowerBlocksManagerSystem::UpdateBlocksPosition() {
    if (!bottomPoint) return;
    glm::vec3 place = bottomPoint->GetTransform().Position();
    for (const AliveEntity& entry : blocksHolder->Blocks) {
        Entity* const block = entry.Get();
        if (!block) continue;
        GetTransform(*block).SetPosition(place);
        // Each block starts where the one below ends: from a bottom at y = 1, blocks 2 and 3 high
        // stand at 1 and 3, and the next one at 6.
        place.y += HeightOf(*block);
    }
    Owner->World->Command(TowerBlockCountUpdatedCommand{});
}

// ---- dead blocks -----------------------------------------------------------------------------------

// A dead block leaves the column at once, and is destroyed a few frames later.
void TowerBlocksManagerSystem::UpdateLateLocal() {
    if (!gameState->IsNeededState(Identifiers::BattleState)) return;
    const auto removed = std::erase_if(
        blocksHolder->Blocks, [](const AliveEntity& block) { return block.IsAlive() && !IsAliveAndNotDead(block); });
    for (Entity& block : *deadBlocks)   // the filter learns of a removed tag only at the end of the frame
        if (auto* const death = block.GetComponent<IsDeadTagComponent>(); death && --death->FrameToDeath <= 0)
            VOSKDestroyEndOfFrame(block);
    if (removed) UpdateBlocksPosition();
}

// ---- bought blocks ---------------------------------------------------------------------------------

bool TowerBlocksManagerSystem::HasRoom() const {
    // The limit itself is allowed: with a maximum of 5, a fifth block still fits and a sixth does
    // not.
    return static_cast<int>(blocksHolder->Blocks.size()) < towerHeight->MaxBlocksCount;
}

void TowerBlocksManagerSystem::CommandGlobalReact(const AddBlockToTowerCommand& command) {
    const auto* const catalogue = Owner->World->GetSingleComponent<TowerBlocksDataBaseComponent>();
    const auto* const container =
        catalogue ? catalogue->TryGetBlockById(blocksPrefabHolder->BlockContainerId()) : nullptr;
    // Stays null if the container is unknown, the column is full or the creation fails, so every
    // such case ends in the one refund below.
    Entity* block = nullptr;
    if (container && HasRoom())
        foundation::Log::Guard(container->Name(), [&] { block = CreateBlock(*Owner, *container, 1); });
    if (!block) return GiveGold(command.AddCost);   // refund: the block is already paid for

    // Added only after creation, because CreateBlock measures the column by this list and would
    // otherwise count the new block's own height.
    blocksHolder->AddBlock(*block);
    block->Command(PlayAnimationCommand{Identifiers::Appearance});
    AddSellCost(*block, command.AddCost);
    UpdateBlocksPosition();
    // Sent last, when the block is in the list and its cost has been recorded.
    Owner->World->Command(SaveCommand{});
}

}   // namespace Systems
