/*
 * Keeps a lobby widget beside its tower block. A UI point of the block is projected through the
 * main camera to a pixel, and the widget moves there when the column is redrawn. A drag of that
 * same block switches the widget's object off, and the end of the drag switches it on again.
 */
#include "game/systems/UI/Lobby/BaseBlockWidgetSystem.h"

#include "Scripts/Components/Presentation/Camera/MainCameraComponent.h"
#include "Scripts/Components/UI/Views/Access/UIPointMonoComponent.h"

namespace Systems {

std::optional<glm::vec3> ScreenPointOf(const Entity& block, std::int32_t uiPoint) {
    const auto* const points = block.GetComponent<UIPointsProviderComponent>();
    const UIPointMonoComponent* const point = points ? points->TryGetUIPoint(uiPoint) : nullptr;
    const auto* const main = block.World->GetSingleComponent<MainCameraComponent>();
    // With no such point or no camera the result is empty, and the caller then leaves its widget
    // where it is.
    if (!point || !main || !main->Camera) return {};
    return glm::vec3(glm::vec2(main->Camera->WorldToScreen(point->GetTransform().Position())), 0);
}

// The tower has moved its blocks by now: it began to listen before the lobby opened.
void BaseBlockWidgetSystem::CommandGlobalReact(const RedrawTowerBlockCommand&) {
    if (!Block()) return;
    if (const auto place = ScreenPointOf(*Block(), UIPoint())) Actor->GetTransform().SetPosition(*place);
}

void BaseBlockWidgetSystem::CommandGlobalReact(const StartDraggingTowerBlockCommand& command) {
    if (command.TowerBlock == Block()) Actor->Object().SetActive(false);
}

void BaseBlockWidgetSystem::CommandGlobalReact(const EndDraggingTowerBlockCommand& command) {
    if (command.TowerBlock == Block()) Actor->Object().SetActive(true);
}

}   // namespace Systems
