/*
 * Places and toggles a marker over the tower during one tutorial step. The stage command records
 * whether the step runs and, at its start, moves the actor before showing it. The selector command
 * can then hide and show it again, but only while that step is active.
 */
#include "game/systems/Tutorial/TutorialMoveBlocksSelectionSystem.h"

#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "framework/core/World.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

namespace Systems {

void TutorialMoveBlocksSelectionSystem::CommandGlobalReact(const TutorialStageCommand& command) {
    if (command.Id != stage->TutorialId()) return;
    stageIsActive = command.Active;
    // The position is read once per start command, so the marker does not follow a block that
    // moves later.
    if (stageIsActive) Actor->GetTransform().SetPosition(BlockPosition());
    Actor->Object().SetActive(stageIsActive);
}

void TutorialMoveBlocksSelectionSystem::CommandGlobalReact(const ShowTutorialSelectorCommand& command) {
    if (command.Id == stage->TutorialId() && stageIsActive) Actor->Object().SetActive(command.Active);
}

glm::vec3 TutorialMoveBlocksSelectionSystem::BlockPosition() const {
    constexpr std::size_t markedPlace = 2;   // the third block from the bottom
    const auto* const column = Owner->World->GetComponentFromSingleTag<TowerTagComponent, TowerBlocksHolderComponent>();
    // Index 2 needs at least three blocks; with fewer, with no tower or with an empty handle, the
    // result is (0, 0, 0).
    const Entity* const block =
        column && column->Blocks.size() > markedPlace ? column->Blocks[markedPlace].Get() : nullptr;
    return block ? GetPosition(*block) : glm::vec3(0);
}

}   // namespace Systems
